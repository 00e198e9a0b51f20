import { createHash } from 'node:crypto';
import type { ContentHeader } from '../../src/records/content.ts';
import { success, type Call, type Operations } from '../operation.ts';

export const content = {
  /** Sends what differs from the versions that the app holds. */
  updateCheck({ body, base }: Call<{ versions: ContentHeader[] }>, state) {
    const held = new Map(body.versions.map(({ type, version }) => [type, version]));
    return Object.entries(state.content).map(([type, value]) => {
      const version = createHash('sha1').update(base).update(JSON.stringify(value)).digest('hex').slice(0, 12);
      const header = { type, version };
      return held.get(type) === version ? { header } : { header, body: value };
    });
  },

  getAlerts(_call, state) {
    return success(state.alerts);
  },
} satisfies Operations;
