import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { KeyValueStore } from '../../platform/key-value-store';
import type { AlertMessage } from '../../records/content';
import { localDate } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { BackEnd } from '../calls/back-end';

const DISMISSED = 'dismissedMessages';

/** The hospital's alerts that the user hasn't dismissed on this phone. */
@Injectable({ providedIn: 'root' })
export class HospitalAlerts {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly store = inject(KeyValueStore);

  /** Reads them for the number on the bell, which nobody waits for. */
  async checkNotification(): Promise<void> {
    await this.read().catch((error) => console.warn('The hospital’s alerts could not be read.', error));
  }

  /** When this fails, the alerts that are known stay. */
  async read(): Promise<void> {
    const path = `${this.resource.method_content}/getAlerts`;
    await this.take(await this.backEnd.list<AlertMessage>('entity', path));
  }

  /** Shows these in place of all others. */
  async take(alerts: AlertMessage[]): Promise<void> {
    const { resource } = this;
    const stored = await this.store.get(DISMISSED).catch((error) => console.warn('All alerts show again.', error));
    // An alert dismissed while this answer was on its way may not be in the store yet.
    const dismissed = new Set([...(stored ? stored.split(',') : []), ...(resource.viewedMessageIds ?? [])]);
    resource.viewedMessageIds = [...dismissed];
    resource.messages = alerts.filter((alert) => !dismissed.has(String(alert.id))).sort(newestFirst);
  }

  /** For good, on this phone. */
  dismiss(id: AlertMessage['id']) {
    const { resource } = this;
    const dismissed = resource.messages.find((alert) => sameId(alert.id, id));
    resource.messages = resource.messages.filter((alert) => alert !== dismissed);
    resource.viewedMessageIds = [...(resource.viewedMessageIds ?? []), String(id)];
    void this.store.set(DISMISSED, resource.viewedMessageIds.join(','));
  }
}

function newestFirst(one: AlertMessage, other: AlertMessage) {
  return startOf(other) - startOf(one);
}

/** An alert whose start can't be read comes last. */
function startOf({ startDate }: AlertMessage) {
  return localDate(startDate)?.valueOf() ?? 0;
}
