import { ChangeDetectorRef, Directive, ElementRef, type EmbeddedViewRef, inject } from '@angular/core';
import { Navigation } from '../services/navigation';

/** What every page is: known to the navigation, and not redrawn while another page covers it. */
@Directive({
  host: {
    '(ionViewWillEnter)': 'enter()',
    '(ionViewWillLeave)': 'leave()',
    '(ionViewDidLeave)': 'view.detach()',
  },
})
export class Page {
  protected readonly view = inject(ChangeDetectorRef);
  private readonly navigation = inject(Navigation);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  protected enter() {
    this.view.reattach();
    this.navigation.entered(this.element, (this.view as EmbeddedViewRef<object>).context);
  }

  protected leave() {
    this.navigation.left((this.view as EmbeddedViewRef<object>).context);
  }
}
