import { inject, Injectable } from '@angular/core';
import { Capacitor } from '@capacitor/core';
import { PushNotifications } from '@capacitor/push-notifications';
import { SETTINGS } from './settings';

export interface PushRegistration {
  /** `id` is the address of this phone at the push service. */
  registered(id: string): void;
  failed(text: string): void;
}

@Injectable({ providedIn: 'root' })
export class PushMessages {
  private readonly settings = inject(SETTINGS);

  /**
   * Registers this phone, also for a user who allows no messages: the answer tells of newer apps. The phone itself shows
   * the messages that arrive.
   */
  async start({ registered, failed }: PushRegistration): Promise<void> {
    // An Android build without a push project would crash in `register`.
    if (!Capacitor.isPluginAvailable('PushNotifications') || !this.settings.push_sender_id) {
      console.info('No push messages here');
      return;
    }
    await PushNotifications.addListener('registration', (token) => registered(token.value));
    await PushNotifications.addListener('registrationError', ({ error }) => failed(error));
    await PushNotifications.requestPermissions().catch((refusal) => console.warn('No messages may show.', refusal));
    await PushNotifications.register();
  }
}
