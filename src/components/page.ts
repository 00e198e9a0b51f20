import { ChangeDetectorRef, Directive, ElementRef, type EmbeddedViewRef, inject, output } from '@angular/core';
import { PageStack } from '../services/navigation/page-stack';

/** What every page is: known to the page stack, and not redrawn while another page covers it. */
@Directive({
  host: {
    '(ionViewWillEnter)': 'enter()',
    '(ionViewDidLeave)': 'view.detach()',
  },
})
export class Page {
  /** The page comes to the front, also once what covered it has been closed. */
  readonly entered = output();
  protected readonly view = inject(ChangeDetectorRef);
  private readonly stack = inject(PageStack);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  protected enter() {
    this.view.reattach();
    this.stack.entered(this.element, (this.view as EmbeddedViewRef<object>).context);
    this.nameModal();
    this.entered.emit();
  }

  /** By the page's title: the framework asks for a modal's spoken name before there is a page in it. */
  private nameModal() {
    const dialog = this.element.closest('ion-modal')?.shadowRoot?.querySelector('[role=dialog]');
    dialog?.setAttribute('aria-label', this.element.querySelector('h1')?.textContent.trim() ?? '');
  }
}
