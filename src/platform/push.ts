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

  /** Registers this phone for push messages, if the user allows them. The phone itself shows those that arrive. */
  async start({ registered, failed }: PushRegistration): Promise<void> {
    // An Android build without a push project would crash in `register`.
    if (!Capacitor.isPluginAvailable('PushNotifications') || !this.settings.push_sender_id) {
      console.info('No push messages here');
      return;
    }
    await PushNotifications.addListener('registration', (token) => registered(token.value));
    await PushNotifications.addListener('registrationError', ({ error }) => failed(error));
    const { receive } = await PushNotifications.requestPermissions();
    if (receive === 'granted') await PushNotifications.register();
    else failed('The user allows no push messages');
  }
}
