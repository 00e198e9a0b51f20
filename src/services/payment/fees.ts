import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Practitioner, SchedulerControls } from '../../records/content';
import { type Id, sameId } from '../../values/lookups';
import { wholeAmount } from '../../values/numbers';

export interface Fee {
  payableOnline: boolean;
  /** In whole units, above 0; missing when it isn't payable online or the content names no such amount. */
  amount?: number;
}

/** What a visit to a doctor costs. */
@Injectable({ providedIn: 'root' })
export class Fees {
  private readonly resource = inject(Resource);

  /** @param otherwise the doctors to look through when the facility doesn't list this one. */
  find(doctor: Id, facility: Id, clinic: Id, otherwise: Practitioner[] = []): Fee {
    const { practitioners } = this.resource.serviceList.find((one) => sameId(one.facilityId, facility)) ?? {};
    const isDoctor = ({ resourceId }: Practitioner) => sameId(resourceId, doctor);
    const listing = practitioners?.findLast(isDoctor) ?? otherwise.findLast(isDoctor);
    return feeOf(listing?.schedulerControls, clinic);
  }
}

function feeOf(controls: SchedulerControls | undefined, clinic: Id): Fee {
  if (controls?.payableOnline !== 'true') return { payableOnline: false };
  const text =
    controls.practChargesLoc === 'true'
      ? controls.locationCharges.findLast(({ locationCode }) => sameId(locationCode, clinic))?.charges
      : controls.charge;
  const amount = wholeAmount(text);
  return amount > 0 ? { payableOnline: true, amount } : { payableOnline: true };
}
