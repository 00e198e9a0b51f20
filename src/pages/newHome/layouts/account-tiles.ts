import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Resource } from '../../resource/resource';
import type { Entry, EntryCode } from './entry';
import { TileGrid } from './tile-grid';

const ALWAYS: Entry[] = [
  { code: 'MYABT', labels: ['hme_my', 'hme_family'], icon: 'family' },
  { code: 'APT', labels: ['hme_my', 'hme_appt'], icon: 'calendar' },
  { code: 'PRE', labels: ['hme_my', 'hme_prescriptions'], icon: 'pill' },
  { code: 'VST', labels: ['hme_my', 'hme_visits'], icon: 'clock' },
  { code: 'RPT', labels: ['hme_my', 'hme_report'], icon: 'document' },
];
const WITH_WALLET: Entry[] = [...ALWAYS, { code: 'WLT', labels: ['hme_my', 'hme_deposit'], icon: 'wallet' }];
const WITH_REQUESTS: Entry[] = [...ALWAYS, { code: 'MYRQT', labels: ['hme_my', 'btn_request'], icon: 'clipboard' }];

/** The patient's own pages in layouts 1 and 3. */
@Component({
  selector: 'account-tiles',
  template: `
    <h2 class="section-title">{{ resource.labels.mnu_account }}</h2>
    <tile-grid [entries]="entries" [columns]="3" (chosen)="chosen.emit($event)" />
  `,
  imports: [TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class AccountTiles {
  readonly chosen = output<EntryCode>();
  protected readonly resource = inject(Resource);

  protected get entries() {
    return this.resource.appConfig?.features?.depositWallet ? WITH_WALLET : WITH_REQUESTS;
  }
}
