import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { ServiceFailure } from '../../records/service';
import { BackEnd } from '../../services/back-end';
import { Errands } from '../../services/errands';
import { Navigation } from '../../services/navigation';
import { Resource } from '../resource/resource';

interface PreferenceRecord {
  notifications: { email?: unknown; sms?: unknown };
}

const SAVING = 'preferences';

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
  private readonly errands = inject(Errands);
  private readonly navigation = inject(Navigation);

  protected notifyEmail = true;
  protected notifySMS = true;
  /** As they were loaded; without them there is nothing to choose and nothing to save. */
  protected preferences?: PreferenceRecord;
  protected failure?: unknown;
  private loading?: Promise<PreferenceRecord>;

  ionViewWillEnter() {
    void this.getPreferences();
  }

  ionViewDidLeave() {
    this.savePreferences();
  }

  protected async getPreferences() {
    this.preferences = undefined;
    this.failure = undefined;
    const loading = (this.loading = this.load());
    try {
      const preferences = await loading;
      if (this.loading !== loading) return;
      this.preferences = preferences;
      this.notifyEmail = isOn(preferences.notifications.email);
      this.notifySMS = isOn(preferences.notifications.sms);
    } catch (error) {
      if (this.loading === loading) this.failure = error;
    }
  }

  protected signIn() {
    void this.navigation.signInFirst();
  }

  private async load(): Promise<PreferenceRecord> {
    // Before a save has ended, the old choice would come back.
    await this.errands.ended(SAVING);
    const { method_persons, personId = null } = this.resource;
    const path = `${method_persons}/getPreferences`;
    const preferences = await this.backEnd.perform<PreferenceRecord>('user', path, { personId });
    if (!preferences?.notifications) throw new ServiceFailure();
    return preferences;
  }

  private savePreferences() {
    const { preferences } = this;
    if (!preferences) return;
    const { notifications } = preferences;
    if (isOn(notifications.email) !== this.notifyEmail) notifications.email = this.notifyEmail;
    if (isOn(notifications.sms) !== this.notifySMS) notifications.sms = this.notifySMS;
    const { method_persons, personId = null } = this.resource;
    void this.errands.run({
      subject: SAVING,
      send: () => this.backEnd.perform('user', `${method_persons}/setPreferences`, { personId, preferences }),
      news: 'Your Preferences are successfully saved',
    });
  }
}

/** The back end may send a switch as a flag, a text or a number; one that isn't moved goes back as it came. */
function isOn(value: unknown) {
  return value === true || value === 'true' || value === 'Y' || value === 1;
}
