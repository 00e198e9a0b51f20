import type { ContentBodies, ContentItem, ContentType, LocalizedProfile } from '../../records/content';
import { type ListsIn, tidyList, tidyLists } from '../../values/tidy-list';

/** The sections of a profile whose content isn't one text. */
const LISTING = ['slideShow', 'gallery', 'detailedlist'];

const PROFILE: [ListsIn<LocalizedProfile>] = [
  { sections: [({ sectionType }) => (LISTING.includes(sectionType) ? { content: [{}] } : {})] },
];

const LISTS: { [Type in ContentType]: ListsIn<ContentBodies[Type]> } = {
  configuration: { languages: [{}], profile: { slides: [{}] }, facilities: [{ facilityName: [{}] }] },
  masters: { list: [{ codes: [{ value: [{}] }] }] },
  facilities: { facilities: [{ facilityName: [{}], facilityAddress: [{}], directory: [{ contact: [{}] }] }] },
  facilityServices: {
    facilities: [
      {
        practitioners: [
          { resourceName: [{}], additionalInfo: { info: [{}] }, schedulerControls: { locationCharges: [{}] } },
        ],
        specialities: [{ specialityName: [{}] }],
      },
    ],
  },
  facilityProfiles: { profiles: [{ profile: PROFILE, socialMedia: [{}] }] },
  practitionerProfiles: { profiles: [{ profile: PROFILE }] },
  directives: {
    userDefined: [{ name: [{}], facilities: [{}], concepts: [{ name: [{}], detail: [{}], facilities: [{}] }] }],
  },
  labels: { localization: [{}] },
  fbcredentials: {},
};

/**
 * Makes content of what an answer or the phone's store holds. Content that is tidy already stays as it is. A broken item
 * is left out: an empty one in its place would take away what the phone holds.
 */
export function tidyContent(items: unknown): ContentItem[] {
  const whole = tidyList(items as ContentItem[]).filter((item) => item.header && !isBroken(item));
  for (const { header, body } of whole) if (body) tidyLists(body, LISTS[header.type] ?? {});
  return whole;
}

/** Whether an item has a body, but none of the lists that it is made of. */
export function isBroken({ header, body }: ContentItem): boolean {
  const lists = Object.entries(LISTS[header?.type] ?? {}).filter(([, expected]) => Array.isArray(expected));
  return !!body && !!lists.length && !lists.some(([name]) => Array.isArray(body[name as keyof typeof body]));
}
