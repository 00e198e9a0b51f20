import type { ContentBodies, ContentItem, ContentType } from '../../records/content';

const PARTS: { [Type in ContentType]?: (body: ContentBodies[Type], languages: string[]) => ContentBodies[Type] } = {
  configuration: (body) => body,
  labels: ({ localization }, languages) => ({
    localization: localization.filter(({ locale }) => languages.includes(locale)),
  }),
  // Whoever starts the app in an emergency needs its telephone lines at once.
  facilities: ({ facilities }, languages) => ({
    facilities: facilities.map((facility) => ({
      ...facility,
      facilityName: facility.facilityName.filter(({ locale }) => languages.includes(locale)),
      facilityAddress: [],
      directory: facility.directory.filter(({ type }) => type === 'EMR'),
    })),
  }),
  // One of the home pages has the links of the first facility.
  facilityProfiles: ({ profiles }) => ({ profiles: profiles.slice(0, 1) }),
};

/** What the home page and the emergency page show in these languages: a small part of all content. */
export function homeContent(items: ContentItem[], languages: string[]): ContentItem[] {
  return items.flatMap(({ header, body }) => {
    const part = PARTS[header.type];
    return body && part ? [{ header, body: part(body as never, languages) }] : [];
  });
}
