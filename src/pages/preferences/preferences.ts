import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { ServiceFailure } from '../../records/service';
import { BackEnd } from '../../services/calls/back-end';
import { Errands } from '../../services/errands/errands';
import { LatestRead } from '../../services/errands/latest-read';
import { isOn } from '../../values/switches';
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

  protected readonly choice = new LatestRead(() => this.getPreferences(), { changedBy: SAVING, edited: true });

  ionViewWillEnter() {
    // Whoever breaks off a swipe back hasn't left: what they have moved stays.
    if (!this.choice.data) void this.choice.read();
  }

  ionViewDidLeave() {
    this.savePreferences();
    this.choice.data = undefined;
  }

  private async getPreferences() {
    const { method_persons, personId = null } = this.resource;
    const path = `${method_persons}/getPreferences`;
    const preferences = await this.backEnd.ask<PreferenceRecord>('user', path, { personId });
    if (!preferences?.notifications) throw new ServiceFailure();
    const { email, sms } = preferences.notifications;
    return { preferences, notifyEmail: isOn(email), notifySMS: isOn(sms) };
  }

  /** What never arrived was never chosen, and a switch that isn't moved goes back as it came. */
  private savePreferences() {
    if (!this.choice.data) return;
    const { preferences, notifyEmail, notifySMS } = this.choice.data;
    const { notifications } = preferences;
    if (isOn(notifications.email) !== notifyEmail) notifications.email = notifyEmail;
    if (isOn(notifications.sms) !== notifySMS) notifications.sms = notifySMS;
    const { method_persons, personId = null } = this.resource;
    void this.errands.runAside({
      subject: SAVING,
      about: [this.resource.labels.ttl_preference],
      send: () => this.backEnd.perform('user', `${method_persons}/setPreferences`, { personId, preferences }),
      news: this.resource.labels.msg_preferences_saved,
    });
  }
}
