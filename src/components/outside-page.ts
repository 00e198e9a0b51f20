import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { isWebAddress } from '../services/navigation/opener';

/**
 * A web page from outside, inside a page of the app: it may do everything but put itself in the app's place. One that
 * comes from where the app itself does gets an origin of its own, as it would share the app's storage otherwise.
 */
@Component({
  selector: 'outside-page',
  template: `
    @if (isOurs()) {
      <iframe
        [src]="source()"
        [title]="title()"
        sandbox="allow-scripts allow-forms allow-popups"
        allowfullscreen
      ></iframe>
    } @else if (source()) {
      <iframe
        [src]="source()"
        [title]="title()"
        sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
        allowfullscreen
      ></iframe>
    }
  `,
  styles: `
    :host {
      display: flex;
      background: var(--card);
    }

    iframe {
      flex: 1;
      border: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsidePage {
  readonly address = input<string>();
  readonly title = input<string>();
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly source = computed(() => {
    const address = this.address();
    return isWebAddress(address) ? this.sanitizer.bypassSecurityTrustResourceUrl(address) : undefined;
  });

  protected readonly isOurs = computed(() => {
    const address = this.address();
    return isWebAddress(address) && new URL(address).origin === location.origin;
  });
}
