import { ChangeDetectionStrategy, Component, computed, inject, input, type OnInit, signal } from '@angular/core';
import { DomSanitizer } from '@angular/platform-browser';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { Resource } from '../pages/resource/resource';
import { answerTo } from '../services/calls/connection';
import { isWebAddress } from '../services/navigation/opener';

/**
 * A web page from outside, inside a page of the app: it may do everything but put itself in the app's place. One that
 * comes from where the app itself does gets an origin of its own, as it would share the app's storage otherwise. The
 * address stays the same for as long as the component lives.
 */
@Component({
  selector: 'outside-page',
  template: `
    @if (isMissed()) {
      <p class="soft" role="alert">
        {{ resource.labels.err_no_page }}
        <button class="link" (click)="open()">{{ resource.labels.msg_try_again }}</button>
      </p>
    } @else if (isLoading()) {
      <ion-spinner aria-label="Loading" />
    }
    @for (attempt of [attempts()]; track attempt) {
      @if (isOurs()) {
        <iframe
          [src]="source()"
          [title]="title()"
          sandbox="allow-scripts allow-forms allow-popups"
          allowfullscreen
          (load)="isLoading.set(false)"
        ></iframe>
      } @else if (source()) {
        <iframe
          [src]="source()"
          [title]="title()"
          sandbox="allow-scripts allow-same-origin allow-forms allow-popups"
          allowfullscreen
          (load)="isLoading.set(false)"
        ></iframe>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      background: var(--card);
    }

    p {
      margin: 8px 16px 0;
    }

    .link {
      display: block;
    }

    ion-spinner {
      margin: 24px auto;
    }

    iframe {
      flex: 1;
      border: 0;
    }
  `,
  imports: [IonSpinner],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OutsidePage implements OnInit {
  readonly address = input<string>();
  readonly title = input<string>();
  protected readonly resource = inject(Resource);
  private readonly sanitizer = inject(DomSanitizer);

  protected readonly attempts = signal(0);
  protected readonly isLoading = signal(true);
  protected readonly isMissed = signal(false);

  protected readonly source = computed(() => {
    const address = this.address();
    return isWebAddress(address) ? this.sanitizer.bypassSecurityTrustResourceUrl(address) : undefined;
  });

  protected readonly isOurs = computed(() => {
    const address = this.address();
    return isWebAddress(address) && new URL(address).origin === location.origin;
  });

  ngOnInit() {
    void this.open();
  }

  /**
   * A frame doesn't tell that its page hasn't come, so the same address is asked beside it. Some servers answer only
   * frames: the page stays, and a quiet line leaves it to the user whether it is there.
   */
  protected async open() {
    this.attempts.update((count) => count + 1);
    this.isLoading.set(true);
    this.isMissed.set(false);
    const address = this.address();
    try {
      if (!isWebAddress(address)) throw new Error('The address leads to no page.');
      await answerTo(address, { method: 'HEAD', mode: 'no-cors' }, 'read');
    } catch {
      this.isMissed.set(true);
    }
  }
}
