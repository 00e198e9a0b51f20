import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { PdfView } from '../../components/pdf-view/pdf-view';
import { UI } from '../../components/ui';
import { Resource } from '../resource/resource';

/** One PDF document, wherever it comes from. */
@Component({
  selector: 'page-pdf-viewer',
  templateUrl: 'pdfViewer.html',
  styleUrl: 'pdfViewer.css',
  imports: [UI, PdfView],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PdfViewer {
  /** The document's address. */
  url!: string;

  protected readonly resource = inject(Resource);
}
