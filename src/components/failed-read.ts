import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Resource } from '../pages/resource/resource';
import { TurnedAway } from '../records/service';
import { Session } from '../services/calls/session';
import { Navigation } from '../services/navigation/navigation';
import { EmptyState } from './empty-state';
import { Icon } from './icon';

/**
 * Stands where something couldn't be read, and offers to read it again, or to sign in where the back end tells it only to
 * those who are; inline, beside or inside what is there.
 */
@Component({
  selector: 'failed-read',
  template: `
    @let action = isTurnedAway ? resource.labels.btn_access_account : resource.labels.msg_try_again;
    @let icon = isTurnedAway ? 'person' : 'refresh';
    @if (inline()) {
      <div class="note">
        <p>
          <bdi>{{ text }}</bdi>
        </p>
        <button type="button" class="link" (click)="goOn()"><app-icon [name]="icon" />{{ action }}</button>
      </div>
    } @else {
      <empty-state [icon]="isTurnedAway ? 'person' : 'alert'" [text]="text">
        <button type="button" class="button" (click)="goOn()"><app-icon [name]="icon" />{{ action }}</button>
      </empty-state>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(:not([inline])) {
      margin-block: auto;
    }

    .note {
      padding-bottom: 0;
    }

    bdi {
      white-space: pre-line;
    }

    .link {
      display: flex;
      align-items: center;
      gap: 8px;
      color: inherit;
    }
  `,
  imports: [EmptyState, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'alert' },
})
export class FailedRead {
  readonly inline = input(false, { transform: booleanAttribute });
  /** What the read has failed with; the back end's own words say more than ours. */
  readonly reason = input<unknown>();
  readonly again = output();
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  constructor() {
    // The connection is back, or they have signed in again.
    inject(Session)
      .personEntered.pipe(takeUntilDestroyed())
      .subscribe(() => this.again.emit());
  }

  protected goOn() {
    if (this.isTurnedAway) void this.navigation.signInHere();
    else this.again.emit();
  }

  protected get isTurnedAway() {
    return this.reason() instanceof TurnedAway;
  }

  protected get text() {
    return this.resource.failureText(this.reason());
  }
}
