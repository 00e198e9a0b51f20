import { Directive, type OnInit, output } from '@angular/core';

/** Tells when something is shown for the first time. What a page reads while another one covers it isn't, until it is back. */
@Directive({ selector: '[shown]' })
export class Shown implements OnInit {
  readonly shown = output();

  ngOnInit() {
    this.shown.emit();
  }
}
