import type { Practitioner, Speciality } from '../../records/content';
import { type Id, localizedName } from '../../values/lookups';
import { found } from '../../values/search';

/** The doctors for whom somebody looks who types this; the name that shows in the language counts. */
export const doctorsNamed = (query: string, doctors: Practitioner[], locale: string | undefined) =>
  doctors.filter(({ resourceName }) => found(localizedName(resourceName, locale, ''), query));

export const specialitiesNamed = (query: string, specialities: Speciality[], locale: string | undefined) =>
  specialities.filter(({ specialityName }) => found(localizedName(specialityName, locale, ''), query));

/** Puts the specialities themselves in the order of their first names, the same in every language. */
export function sortByName(specialities: Speciality[]): Speciality[] {
  const { compare } = new Intl.Collator();
  return specialities.sort((one, other) => compare(firstName(one), firstName(other)));
}

export function doctorsOf(specialityId: Id, doctors: Practitioner[]): Practitioner[] {
  const wanted = idText(specialityId);
  return doctors.filter((doctor) => idText(doctor.specialityId) === wanted);
}

/** A speciality's id, whether it came as a text or a number, in large letters or small ones; a doctor may have none. */
const idText = (id: Id) => String(id).toLowerCase();

const firstName = ({ specialityName }: Speciality) => specialityName[0]?.name ?? '';
