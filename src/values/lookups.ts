import type { LocalizedName, MasterCode, Practitioner, ServiceFacility } from '../records/content';
import { groupBy } from './group-by';

export type Id = string | number | null | undefined;

/** Ids are the same when their texts are: the back end sends some as numbers and some as texts. */
export function sameId(one: Id, other: Id) {
  return String(one) === String(other);
}

/** The first name in the language, else the last English one, else the default. */
export function localizedName(names: LocalizedName[] = [], locale: string | undefined, otherwise: string) {
  return (
    names.find((entry) => entry.locale === locale)?.name ??
    names.findLast((entry) => entry.locale === 'en')?.name ??
    otherwise
  );
}

/** Names of codes have no other language to fall back on. */
export function codeName(code: MasterCode | undefined, locale: string | undefined) {
  return code?.value.find((entry) => entry.locale === (locale || 'en'))?.name;
}

/** The doctors by id, found out once for each list of facilities: such a list is replaced, never changed. */
const doctorsOf = new WeakMap<ServiceFacility[], Map<string, Practitioner[]>>();

/** Every listing of the doctor, in the order of the facilities. */
export function listingsOf(id: Id, facilities: ServiceFacility[]): Practitioner[] {
  let doctors = doctorsOf.get(facilities);
  if (!doctors) {
    const all = facilities.flatMap(({ practitioners }) => practitioners);
    const listings = groupBy(all, ({ resourceId }) => String(resourceId));
    doctors = new Map(listings.map((group) => [String(group[0].resourceId), group]));
    doctorsOf.set(facilities, doctors);
  }
  return doctors.get(String(id)) ?? [];
}
