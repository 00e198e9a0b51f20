import type { ServiceFacility } from '../../src/records/content.ts';
import type { Visit } from '../../src/records/visit.ts';
import { facilities } from '../content/facilities.ts';
import { facilityServices } from '../content/facility-services.ts';

/** What a visit takes over from the doctor: codes of the directory, each with a text for whoever doesn't know it. */
export function consultingRoom(doctor: string, where: ServiceFacility[] = facilityServices.facilities) {
  const [resourceId] = doctor.split('#');
  const facility = where.find(({ practitioners }) => practitioners?.some((one) => one.resourceId === resourceId));
  const known = facility?.practitioners?.find((one) => one.resourceId === resourceId);
  const facilityId = facility?.facilityId ?? 'F1';
  return {
    practitionerId: known ? `${resourceId}#${known.resourceName?.[0].name}` : doctor,
    specialtyCode: known ? `${known.specialityId}#${known.specialityDesc}` : 'S20#General surgery',
    facilityId,
    facilityName: placeName(facilityId),
  } satisfies Partial<Visit>;
}

export const placeName = (facilityId: string) =>
  facilities.facilities.find((one) => one.facilityId === facilityId)?.facilityName?.[0].name;
