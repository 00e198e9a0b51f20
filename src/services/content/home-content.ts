import type { ContentBodies, ContentItem, ContentType } from '../../records/content';

type InLanguage = (text: { locale: string }) => boolean;

const PARTS: { [Type in ContentType]?: (body: ContentBodies[Type], isInUse: InLanguage) => ContentBodies[Type] } = {
  configuration: (body) => body,
  labels: ({ localization }, isInUse) => ({
    localization: localization.filter(isInUse),
  }),
  // Whoever starts the app in an emergency needs its telephone lines at once.
  facilities: ({ facilities }, isInUse) => ({
    facilities: facilities.map(({ facilityId, sourceFacilityId, facilityGeoLocation, facilityName, directory }) => ({
      facilityId,
      sourceFacilityId,
      facilityGeoLocation,
      // English ones stand in for those that are missing.
      facilityName: facilityName.filter((name) => name.locale === 'en' || isInUse(name)),
      facilityAddress: [],
      directory: directory.filter(({ type }) => type === 'EMR').map((line) => ({ ...line, contact: [] })),
    })),
  }),
  // One of the home pages has the links of the first facility.
  facilityProfiles: ({ profiles }, isInUse) => ({
    profiles: profiles.slice(0, 1).map((first) => ({
      ...first,
      profile: first.profile.filter(isInUse),
    })),
  }),
};

/** What the home page and the emergency page show in these languages: a small part of all content. */
export function homeContent(items: ContentItem[], languages: string[]): ContentItem[] {
  const isInUse: InLanguage = ({ locale }) => languages.includes(locale);
  return items.flatMap(({ header, body }) => {
    const part = PARTS[header.type];
    return body && part ? [{ header, body: part(body as never, isInUse) }] : [];
  });
}
