import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  contentChild,
  DestroyRef,
  type ElementRef,
  inject,
  input,
  NgZone,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Resource } from '../../pages/resource/resource';
import { isWebAddress, Opener } from '../../services/navigation/opener';
import { FailedRead } from '../failed-read';
import type { PdfPages } from './pdf-pages';

/**
 * Shows a PDF document in the element `#pages` that stands inside, which holds one of the class `pdfViewer`. The
 * address stays the same for as long as the component lives. Two fingers zoom; so do the buttons of a page.
 */
@Component({
  selector: 'pdf-view',
  template: `
    <ng-content />
    @if (state() === 'loading') {
      <ion-spinner aria-label="Loading" />
    } @else if (state() !== 'shown') {
      <failed-read [reason]="state()" (again)="open()" />
    }
  `,
  styleUrl: 'pdf-view.css',
  encapsulation: ViewEncapsulation.None,
  imports: [FailedRead, IonSpinner],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(click)': 'opener.follow($event)' },
})
export class PdfView {
  readonly address = input<string>();
  private readonly container = contentChild.required<ElementRef<HTMLDivElement>>('pages');
  protected readonly opener = inject(Opener);
  private readonly resource = inject(Resource);
  private readonly end = inject(DestroyRef);
  private readonly zone = inject(NgZone);
  private pages?: PdfPages;
  /** Anything but these two says why there is nothing to see. */
  protected readonly state = signal<'loading' | 'shown' | (string & {})>('loading');

  constructor() {
    afterNextRender(() => this.open());
    this.end.onDestroy(() => this.pages?.close());
  }

  zoom(direction: 'in' | 'out') {
    this.pages?.zoom(direction);
  }

  protected async open() {
    const address = this.address();
    this.state.set('loading');
    try {
      if (!isWebAddress(address)) throw new Error('The address leads to no document.');
      const { PdfPages } = await import('./pdf-pages');
      if (this.end.destroyed) return;
      // Drawing and scrolling is no reason to redraw the app.
      await this.zone.runOutsideAngular(() => {
        this.pages ??= new PdfPages(this.container().nativeElement);
        return this.pages.open(address);
      });
      this.state.set('shown');
    } catch (error) {
      this.state.set(this.resource.labels[failureText(error)]);
    }
  }
}

function failureText(error: unknown) {
  const { name, missing } = error as { name?: string; missing?: boolean };
  if (name === 'InvalidPDFException') return 'err_pdf_broken';
  if (name !== 'ResponseException') return 'err_pdf';
  return missing ? 'err_pdf_missing' : 'err_pdf_server';
}
