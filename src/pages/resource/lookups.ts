import type { LocalizedName, MasterCode, Practitioner, ServiceFacility } from '../../records/content';

export type Id = string | number | null | undefined;

/** Ids are the same when their texts are: the back end sends some as numbers and some as texts. */
export function sameId(one: Id, other: Id) {
  return String(one) === String(other);
}

/** The first name in the language, else the last English one, else the default. */
export function localizedName(names: LocalizedName[] | undefined, locale: string | undefined, otherwise: string) {
  return (
    names?.find((entry) => entry.locale === locale)?.name ??
    names?.findLast((entry) => entry.locale === 'en')?.name ??
    otherwise
  );
}

/** Names of codes have no other language to fall back on. */
export function codeName(code: MasterCode | undefined, locale: string | undefined) {
  return code?.value?.find((entry) => entry.locale === (locale || 'en'))?.name;
}

/** Every listing of the doctor, in the order of the facilities. */
export function* listingsOf(id: Id, facilities: ServiceFacility[]): Generator<Practitioner> {
  for (const { practitioners = [] } of facilities) {
    for (const practitioner of practitioners) if (sameId(practitioner.resourceId, id)) yield practitioner;
  }
}
