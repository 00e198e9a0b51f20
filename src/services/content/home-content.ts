import type { ContentBodies, ContentItem, ContentType } from '../../records/content';

const PARTS: { [Type in ContentType]?: (body: ContentBodies[Type], languages: string[]) => ContentBodies[Type] } = {
  configuration: (body) => body,
  labels: ({ localization }, languages) => ({
    localization: localization.filter(({ locale }) => languages.includes(locale)),
  }),
  // Whoever starts the app in an emergency needs its telephone lines at once.
  facilities: ({ facilities }, languages) => ({
    facilities: facilities.map(({ facilityId, sourceFacilityId, facilityGeoLocation, facilityName, directory }) => ({
      facilityId,
      sourceFacilityId,
      facilityGeoLocation,
      facilityName: facilityName.filter(({ locale }) => languages.includes(locale)),
      facilityAddress: [],
      directory: directory.filter(({ type }) => type === 'EMR').map((line) => ({ ...line, contact: [] })),
    })),
  }),
  // One of the home pages has the links of the first facility.
  facilityProfiles: ({ profiles }, languages) => ({
    profiles: profiles.slice(0, 1).map((first) => ({
      ...first,
      profile: first.profile.filter(({ locale }) => languages.includes(locale)),
    })),
  }),
};

/** What the home page and the emergency page show in these languages: a small part of all content. */
export function homeContent(items: ContentItem[], languages: string[]): ContentItem[] {
  return items.flatMap(({ header, body }) => {
    const part = PARTS[header.type];
    return body && part ? [{ header, body: part(body as never, languages) }] : [];
  });
}
