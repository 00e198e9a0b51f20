import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { PdfView } from '../../components/pdf-view/pdf-view';
import { UI } from '../../components/ui';
import { SavedFiles } from '../../platform/saved-files';
import { ShareSheet } from '../../platform/share-sheet';
import { Errands } from '../../services/errands/errands';
import { Dialogs } from '../../services/navigation/dialogs';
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
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly shareSheet = inject(ShareSheet);
  private readonly files = inject(SavedFiles);

  protected get documents() {
    return this.resource.appConfig?.features?.documents;
  }

  protected get isDownloading() {
    return this.errands.isRunning(this.url);
  }

  protected share() {
    void this.shareSheet.open(this.url, this.url);
  }

  protected async download() {
    await this.errands.runAside({
      subject: this.url,
      about: [this.resource.labels.hdr_pdf],
      send: async () => {
        // Each has a name of its own: the next document would take this one's place.
        const file = await this.files.save(this.url, `${this.resource.personId}_${Date.now()}`);
        if (file) this.dialogs.toast(this.resource.labels.msg_dowloaded + file.place);
      },
    });
  }
}
