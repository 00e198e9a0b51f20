import { Directive, effect, ElementRef, inject, input } from '@angular/core';

/** What a screen reader says for a slider's value: by itself it only knows where the knob stands. */
@Directive({ selector: 'ion-range[spokenValue]' })
export class SpokenValue {
  readonly spokenValue = input.required<string>();

  constructor() {
    const range = inject<ElementRef<HTMLIonRangeElement>>(ElementRef).nativeElement;
    effect(async () => {
      const text = this.spokenValue();
      // The knob is there a moment after the element.
      while (!range.shadowRoot?.querySelector('[role=slider]')) await new Promise(requestAnimationFrame);
      range.shadowRoot.querySelector('[role=slider]')!.setAttribute('aria-valuetext', text);
    });
  }
}
