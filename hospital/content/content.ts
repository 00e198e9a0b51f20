import type { ContentBodies } from '../../src/records/content.ts';
import { configuration } from './configuration.ts';
import { directives } from './directives.ts';
import { facilities } from './facilities.ts';
import { facilityProfiles } from './facility-profiles.ts';
import { facilityServices } from './facility-services.ts';
import { labels } from './labels.ts';
import { addLargeGroup } from './large-group.ts';
import { masters } from './masters.ts';
import { practitionerProfiles } from './practitioner-profiles.ts';

/** All that the group tells its app about itself. `{{BASE}}` stands for the hospital's address. */
export function sampleContent({ large, single }: { large: boolean; single: boolean }): ContentBodies {
  const content: ContentBodies = structuredClone({
    configuration,
    masters,
    facilities,
    facilityServices,
    facilityProfiles,
    practitionerProfiles,
    directives,
    labels,
    fbcredentials: {
      firebaseURL: '{{BASE}}rtdb/',
      authToken: 'sample-rtdb-token',
      repoUrl: '{{BASE}}schedule/',
    },
  });
  if (large) addLargeGroup(content);
  if (single) keepOneFacility(content);
  return content;
}

/** Makes the group a single hospital. */
export function keepOneFacility(content: ContentBodies) {
  const { configuration, directives, facilities, facilityServices, facilityProfiles } = content;
  configuration.facilities.splice(1);
  facilities.facilities.splice(1);
  facilityServices.facilities.splice(1);
  facilityProfiles.profiles.splice(1);
  const [{ facilityId }] = facilities.facilities;
  const here = <Place extends { facilityId: string }>(places: Place[]) =>
    places.slice(0, 1).map((place) => ({ ...place, facilityId }));
  for (const directive of directives.userDefined) {
    directive.facilities = here(directive.facilities);
    for (const concept of directive.concepts) concept.facilities = here(concept.facilities);
  }
}

/** An app offers either insurance or doctors from afar. Only the usual home page leads to insurance. */
export function offerConsultations({ directives }: ContentBodies) {
  directives.userDefined = directives.userDefined.filter(({ directiveGroup }) => directiveGroup !== 'INSURANCE');
}
