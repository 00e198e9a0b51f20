import { inject, Injectable } from '@angular/core';
import { localDate } from '../pages/resource/dates';
import { Resource } from '../pages/resource/resource';
import { KeyValueStore } from '../platform/key-value-store';
import type { AlertMessage } from '../records/content';
import type { ServiceReply } from '../records/service';
import { BackEnd } from './back-end';

const DISMISSED = 'dismissedMessages';

/** The hospital's alerts that the user hasn't dismissed on this phone. */
@Injectable({ providedIn: 'root' })
export class HospitalAlerts {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly store = inject(KeyValueStore);

  /** Fetches the alerts; when none come, what is known stays. */
  async checkNotification(): Promise<void> {
    try {
      const path = `${this.resource.method_content}/getAlerts`;
      const reply = await this.backEnd.call<ServiceReply<AlertMessage[]> | null>('entity', path);
      const alerts = reply?.status === 'SUCCESS' ? reply.data : undefined;
      if (!Array.isArray(alerts) || !alerts.length) return;
      const stored = await this.store.get(DISMISSED).catch((error) => console.warn('All alerts show again.', error));
      // An alert dismissed while this answer was on its way is not in the store yet.
      const dismissed = new Set([...(stored ? stored.split(',') : []), ...(this.resource.viewedMessageIds ?? [])]);
      this.resource.viewedMessageIds = [...dismissed];
      this.resource.messages = alerts.filter((alert) => !dismissed.has(String(alert.id))).sort(newestFirst);
      this.resource.messageCount = this.resource.messages.length;
    } catch (error) {
      console.warn('The hospital’s alerts could not be read.', error);
    }
  }
}

function newestFirst(one: AlertMessage, other: AlertMessage) {
  return startOf(other) - startOf(one);
}

/** An alert whose start can't be read comes last. */
function startOf({ startDate }: AlertMessage) {
  return localDate(startDate)?.valueOf() ?? 0;
}
