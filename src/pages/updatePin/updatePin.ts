import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { OwnAccount, PIN_CHANGE } from '../../services/account/own-account';
import { Errands } from '../../services/errands/errands';
import { Resource } from '../resource/resource';

/** Replaces the PIN of the account. */
@Component({
  selector: 'page-update-pin',
  templateUrl: 'updatePin.html',
  imports: [UI, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class UpdatePin {
  /** The account's own number, if the account page knows it already. */
  mobileNo?: string;
  readonly subject = PIN_CHANGE;
  protected readonly resource = inject(Resource);
  private readonly errands = inject(Errands);
  private readonly account = inject(OwnAccount);

  protected oldPin = '';
  protected newPin = '';
  protected newPin1 = '';
  /** Whether the notice about empty fields, or about different PINs, may show. */
  protected showError = false;
  protected difpin = false;

  protected get missing() {
    const { oldPin, newPin, newPin1 } = this;
    return oldPin && newPin ? [] : emptyFields({ frm_currentpin: oldPin, frm_new_pin: newPin && newPin1 });
  }

  protected get pinsDiffer() {
    return this.newPin !== this.newPin1;
  }

  protected get isSending() {
    return this.errands.isRunning(PIN_CHANGE);
  }

  protected chkUpdatePin() {
    if (this.pinsDiffer) {
      this.difpin = true;
    } else if (this.missing.length) {
      this.showError = true;
    } else {
      this.showError = false;
      this.difpin = false;
      void this.account.changePin(this.mobileNo, this.oldPin, this.newPin);
    }
  }
}
