import { Hono } from 'hono';
import { streamSSE } from 'hono/streaming';
import type { State } from '../state.ts';

/** How soon a change of the alerts is told, in milliseconds. */
const PACE = 100;

/** The English alerts as the group's realtime database has them: each a text under a key of its own. */
export const realtimeAlerts = (state: State) =>
  new Hono().get('/rtdb/hisBroadcasts/:place/.json', (c) => {
    const { configuration, fbcredentials } = state.content;
    if (c.req.query('auth') !== fbcredentials.authToken) return c.json({ error: 'Permission denied' }, 401);
    const isOurs = c.req.param('place') === `EN_${configuration.entityId}`;
    const read = () => {
      const alerts = state.alerts.filter(({ locale }) => isOurs && locale === 'en');
      const texts = alerts.map(({ startDate: dttm, ...alert }) => [
        `alert${alert.id}`,
        JSON.stringify({ ...alert, dttm }),
      ]);
      const data = texts.length ? Object.fromEntries(texts) : null;
      return JSON.stringify({ path: '/', data }).replaceAll('{{BASE}}', new URL('/', c.req.url).href);
    };
    return streamSSE(c, async (stream) => {
      for (let told = ''; !stream.aborted; await stream.sleep(PACE)) {
        const data = read();
        if (data !== told) await stream.writeSSE({ event: 'put', data });
        told = data;
      }
    });
  });
