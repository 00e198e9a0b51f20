import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { PushMessages } from '../../platform/push';
import type { UpdateInfo } from '../../records/person';
import { tidyRecords } from '../../values/tidy-list';
import { BackEnd } from '../calls/back-end';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';

/** Tells the back end how to reach this phone; the answer may say that a newer app is there. */
@Injectable({ providedIn: 'root' })
export class PushRegistration {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly messages = inject(PushMessages);

  start() {
    return this.messages.start({
      registered: (id) => void this.register(id),
      failed: (text) => console.warn('No push messages:', text),
    });
  }

  private async register(pushMessageKey: string) {
    const { deviceInfo, versionCode: versionseq, appType, appId, method_security } = this.resource;
    try {
      const reply = await this.backEnd.call<{ status?: string; updateInfo?: UpdateInfo[] } | null>(
        'entity',
        `${method_security}/registerdevice`,
        { deviceInfo, pushMessageKey, versionseq, appType, appId },
      );
      const updateInfo = tidyRecords(reply?.updateInfo, { updates: { enhancements: [{}], bugs: [{}] } });
      if (reply?.status !== 'REGISTERED' || !updateInfo.length) return;
      // Somebody may have opened the emergency page meanwhile.
      await this.stack.uncovered();
      await this.navigation.modal('VersionCheckPage', { updateInfo }, { inset: true });
    } catch (error) {
      console.warn('The phone could not be registered for push messages.', error);
    }
  }
}
