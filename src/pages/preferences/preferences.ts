import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Queue } from '../../platform/queue';
import { BackEnd } from '../../services/back-end';
import { Dialogs } from '../../services/dialogs';
import { Resource } from '../resource/resource';

interface PreferenceRecord {
  notifications: { email?: unknown; sms?: unknown };
}

/** A load waits for the save before it, or it would bring the old choice back. */
const calls = new Queue();

/** Whether alerts reach the person by e-mail and SMS; saved when the page is left. */
@Component({
  selector: 'page-preferences',
  templateUrl: 'preferences.html',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Preferences {
  protected readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly dialogs = inject(Dialogs);

  protected notifyEmail = true;
  protected notifySMS = true;
  private preferences?: PreferenceRecord;

  ionViewWillEnter() {
    void calls.run(() => this.getPreferences());
  }

  ionViewDidLeave() {
    void calls.run(() => this.savePreferences());
  }

  private async getPreferences() {
    const path = `${this.resource.method_persons}/getPreferences`;
    try {
      const preferences = await this.backEnd.perform<PreferenceRecord>('user', path, {
        personId: this.resource.personId ?? null,
      });
      if (!preferences?.notifications) return;
      this.preferences = preferences;
      this.notifyEmail = isOn(preferences.notifications.email);
      this.notifySMS = isOn(preferences.notifications.sms);
    } catch (error) {
      this.resource.showError(error);
    }
  }

  private async savePreferences() {
    const { preferences } = this;
    if (!preferences) return;
    const { notifications } = preferences;
    if (isOn(notifications.email) !== this.notifyEmail) notifications.email = this.notifyEmail;
    if (isOn(notifications.sms) !== this.notifySMS) notifications.sms = this.notifySMS;
    const path = `${this.resource.method_persons}/setPreferences`;
    try {
      await this.backEnd.perform('user', path, { personId: this.resource.personId ?? null, preferences });
      void this.dialogs.toast('Your Preferences are successfully saved');
    } catch (error) {
      this.resource.showError(error);
    }
  }
}

/** The back end may send a switch as a flag, a text or a number; one that isn't moved goes back as it came. */
function isOn(value: unknown) {
  return value === true || value === 'true' || value === 'Y' || value === 1;
}
