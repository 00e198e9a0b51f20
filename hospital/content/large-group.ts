import type { ContentBodies, Practitioner } from '../../src/records/content.ts';
import { named } from './texts.ts';

const FACILITIES = 20;
const DOCTORS = 2000;
const OFFERS = 400;
const MORE_LANGUAGES = ['bn', 'de', 'es', 'fa', 'fr', 'hi', 'tl', 'ur'];

const FIRST_NAMES = [
  ['Adam', 'آدم'], ['Aisha', 'عائشة'], ['Bilal', 'بلال'], ['Clara', 'كلارا'], ['Dina', 'دينا'], ['Faris', 'فارس'],
  ['Huda', 'هدى'], ['Ivan', 'إيفان'], ['Jamal', 'جمال'], ['Karen', 'كارين'], ['Lina', 'لينا'], ['Maya', 'مايا'],
  ['Nabil', 'نبيل'], ['Olga', 'أولغا'], ['Paul', 'بول'], ['Qasim', 'قاسم'], ['Rosa', 'روزا'], ['Salma', 'سلمى'],
  ['Tariq', 'طارق'], ['Zeina', 'زينة'],
] as const; // prettier-ignore

const FAMILY_NAMES = [
  ['Abbas', 'عباس'], ['Brandt', 'براندت'], ['Costa', 'كوستا'], ['Daoud', 'داود'], ['Eriksen', 'إريكسن'],
  ['Farah', 'فرح'], ['Gupta', 'غوبتا'], ['Hamdan', 'حمدان'], ['Ibrahim', 'إبراهيم'], ['Jensen', 'ينسن'],
  ['Kassab', 'كساب'], ['Lopez', 'لوبيز'], ['Masri', 'مصري'], ['Nair', 'ناير'], ['Osman', 'عثمان'],
] as const; // prettier-ignore

/** Fills the group up to the size of the largest ones, the same way each time. */
export function addLargeGroup(content: ContentBodies) {
  const { configuration, directives, facilities, facilityServices, facilityProfiles } = content;
  const sites = facilities.facilities;
  const services = facilityServices.facilities;
  const [pattern, patternServices] = [sites[0], services[0]];
  const doctorPatterns = services.flatMap((facility) => facility.practitioners);
  const specialities = [...new Map(services.flatMap((f) => f.specialities).map((s) => [s.specialityId, s])).values()];

  for (let number = sites.length + 1; number <= FACILITIES; number++) {
    const facilityId = `F${number}`;
    sites.push({
      ...pattern,
      facilityId,
      sourceFacilityId: String(100 + number),
      facilityName: named(`District Clinic ${number}`, `عيادة الحي ${number}`),
      facilityGeoLocation: `${(24.9 + number / 50).toFixed(4)},${(55 + number / 40).toFixed(4)}`,
    });
    services.push({ ...patternServices, facilityId, practitioners: [], specialities });
    facilityProfiles.profiles.push({ ...facilityProfiles.profiles[1], facilityId });
  }

  for (let index = doctorPatterns.length; index < DOCTORS; index++) {
    const [first, family] = [FIRST_NAMES[index % 20], FAMILY_NAMES[Math.floor(index / 20) % 15]];
    const likeThis = doctorPatterns[index % doctorPatterns.length];
    const doctor: Practitioner = {
      ...likeThis,
      resourceId: `R${1000 + index}`,
      personId: `P${1000 + index}`,
      resourceName: named(`Dr. ${first[0]} ${family[0]}`, `د. ${first[1]} ${family[1]}`),
    };
    const facility = services[3 + (index % (FACILITIES - 3))];
    facility.practitioners.push(doctor);
  }

  const { concepts } = directives.userDefined.find(({ code }) => code === 'CHK')!;
  const [offer] = concepts;
  while (concepts.length < OFFERS) concepts.push({ ...offer, code: `CHK${concepts.length + 1}` });

  for (const localeCode of MORE_LANGUAGES)
    configuration.languages.push({
      ...configuration.languages[0],
      localeCode,
      localName: localeCode,
      isDefault: false,
    });
  translate(content);
}

/** Whatever comes in several languages comes in the others, too. */
function translate(value: unknown) {
  if (!value || typeof value !== 'object') return;
  Object.values(value).forEach(translate);
  if (!Array.isArray(value) || value.some((entry) => entry?.locale === MORE_LANGUAGES[0])) return;
  const english = value.find((entry) => entry?.locale === 'en');
  if (english) value.push(...MORE_LANGUAGES.map((locale) => ({ ...english, locale })));
}
