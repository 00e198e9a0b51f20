import {
  ChangeDetectorRef,
  Directive,
  type DoCheck,
  ElementRef,
  type EmbeddedViewRef,
  inject,
  output,
} from '@angular/core';
import { isBehindModal } from '../services/navigation/open-modals';
import { PageStack } from '../services/navigation/page-stack';

/** What every page is: known to the page stack, and not redrawn while another page or a modal covers it. */
@Directive({
  host: {
    '(ionViewWillEnter)': 'enter()',
    '(ionViewWillLeave)': 'hasLeft = true',
    // What has changed below a modal is drawn before that goes.
    '(document:ionModalWillDismiss)': '0',
  },
})
export class Page implements DoCheck {
  /** The page comes to the front, also once what covered it has been closed. */
  readonly entered = output();
  protected hasLeft = false;
  private isCovered = false;
  private readonly view = inject(ChangeDetectorRef);
  private readonly stack = inject(PageStack);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  /** Runs whether or not the page itself is redrawn. */
  ngDoCheck() {
    const isCovered = this.hasLeft || isBehindModal(this.element);
    if (isCovered === this.isCovered) return;
    this.isCovered = isCovered;
    if (isCovered) this.view.detach();
    else this.view.reattach();
  }

  protected enter() {
    this.hasLeft = false;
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
