import { createHash } from 'node:crypto';
import type { ContentHeader, ContentItem, ContentType } from '../../src/records/content.ts';
import { success, type Call, type Operations } from '../operation.ts';
import type { State } from '../state.ts';

/** All content, but without the bodies that the app holds in their current version. */
export function contentItems(state: State, base: string, held: ContentHeader[] = []): ContentItem[] {
  const heldVersions = new Map(held.map(({ type, version }) => [type, version]));
  return (Object.keys(state.content) as ContentType[]).map((type) => {
    const body = state.content[type];
    const version = createHash('sha1').update(base).update(JSON.stringify(body)).digest('hex').slice(0, 12);
    const header = { type, version };
    return heldVersions.get(type) === version ? { header } : { header, body };
  });
}

export const content = {
  updateCheck({ body, base }: Call<{ versions: ContentHeader[] }>, state) {
    return contentItems(state, base, body.versions);
  },

  getAlerts(_call, state) {
    return success(state.alerts);
  },
} satisfies Operations;
