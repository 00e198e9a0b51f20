import { inject, Injectable } from '@angular/core';
import { RealtimeDatabase } from './realtime-database';
import type { AlertMessage } from '../../../records/content';
import { HospitalAlerts } from '../../../services/content/hospital-alerts';
import { readJson } from '../../../values/read-json';
import { Resource } from '../../resource/resource';

/** An alert as the realtime database holds it. */
type RealtimeAlert = Omit<AlertMessage, 'startDate'> & { dttm: string };

const fb_messages = 'hisBroadcasts/EN_';

/** Keeps the hospital's alerts up to date by its realtime database, also when the page that began it has gone. */
@Injectable({ providedIn: 'root' })
export class AlertListener {
  private readonly resource = inject(Resource);
  private readonly database = inject(RealtimeDatabase);
  private readonly alerts = inject(HospitalAlerts);
  private stop?: () => void;

  checkForNotifications() {
    const { fbUrl, unsignedFbToken, entity } = this.resource;
    this.stop?.();
    this.resource.messages = [];
    if (!fbUrl || !unsignedFbToken) return;
    try {
      this.stop = this.database.listen(`${fbUrl}${fb_messages}${entity}/`, unsignedFbToken, (texts) => {
        if (texts) void this.alerts.take(Object.values(texts).flatMap(readAlert));
      });
    } catch {
      // The failure itself would name the token.
      console.warn('The realtime database has an address that can’t be opened.');
    }
  }
}

/** Each alert is a text of its own; one that can't be read is left out. */
function readAlert(text: string): AlertMessage[] {
  const alert = readJson(text) as RealtimeAlert | null | undefined;
  return alert?.id ? [{ ...alert, startDate: alert.dttm }] : [];
}
