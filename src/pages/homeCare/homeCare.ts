import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { SETTINGS } from '../../platform/settings';
import type { LabelKey } from '../../records/labels';
import { Resource } from '../resource/resource';

/** What the hospital does at people's homes, and the number to call for it. */
@Component({
  selector: 'page-home-care-services',
  templateUrl: 'homeCare.html',
  styleUrl: 'homeCare.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HomeCareServices {
  protected readonly resource = inject(Resource);
  protected readonly phone = inject(SETTINGS).home_care_phone;
  protected readonly services: LabelKey[] = [
    'lst_homecare_phy',
    'lst_doc_visit',
    'lst_nurse_visit',
    'lst_blood',
    'lst_homecare_cons',
  ];

  protected callCareService() {
    this.resource.callNumber(this.phone);
  }
}
