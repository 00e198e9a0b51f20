import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Avatar } from '../../components/avatar';
import { Icon } from '../../components/icon';
import type { Visit } from '../../records/visit';
import { CodedNames } from '../../services/content/coded-names';
import { localizedName } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { getCurrentDischargeDate, getEstimatedDischargeDate, getLocationName, getStayDay } from './stay';

/** A patient who is at the hospital now: where, in whose care, until when. */
@Component({
  selector: 'current-stay',
  templateUrl: 'current-stay.html',
  styleUrl: 'current-stay.css',
  imports: [Avatar, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CurrentStay {
  readonly visit = input.required<Visit>();
  protected readonly resource = inject(Resource);
  protected readonly names = inject(CodedNames);
  protected readonly getStayDay = getStayDay;
  protected readonly getLocationName = getLocationName;
  protected readonly getCurrentDischargeDate = getCurrentDischargeDate;
  protected readonly getEstimatedDischargeDate = getEstimatedDischargeDate;

  /** The record has it in one language only. */
  protected get hospitalName() {
    const { facilityId, facilityName = '' } = this.visit();
    return localizedName(this.resource.getFacility(facilityId)?.facilityName, this.resource.lan, facilityName);
  }

  protected get doctors() {
    const { admitPractitionerId, practitionerId } = this.visit();
    const { lbl_adm_pract, lbl_att_pract } = this.resource.labels;
    return [
      { caption: lbl_adm_pract, id: admitPractitionerId },
      { caption: lbl_att_pract, id: practitionerId },
    ].filter(({ id }) => id && id !== '#');
  }
}
