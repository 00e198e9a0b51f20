import { type AfterViewChecked, Directive, ElementRef, inject } from '@angular/core';

const TAKES_FOCUS =
  'a, button, input, select, textarea, iframe, ion-select, ion-segment-button, ion-toggle, [tabindex]';

/** Lets the keyboard scroll where nothing takes the focus: not every browser sees to that by itself. */
@Directive({ selector: '.page-body, .slides' })
export class KeyboardScrolling implements AfterViewChecked {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  ngAfterViewChecked() {
    const isReached = this.element.querySelector(TAKES_FOCUS);
    if (isReached) this.element.removeAttribute('tabindex');
    else this.element.tabIndex = 0;
  }
}
