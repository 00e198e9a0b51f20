import type { HttpBindings } from '@hono/node-server';
import { Hono, type Context } from 'hono';
import { cors } from 'hono/cors';
import type { Settings } from '../src/platform/settings.ts';
import { app } from './app.ts';
import { readBody } from './body.ts';
import { offerConsultations } from './content/content.ts';
import { Control } from './control.ts';
import { listen } from './listen.ts';
import { Refusal, type Call, type Operation } from './operation.ts';
import { gatewayPages } from './pages/gateway.ts';
import { maps } from './pages/maps.ts';
import { pages } from './pages/pages.ts';
import { pictures } from './pages/pictures.ts';
import { realtimeAlerts } from './pages/realtime-alerts.ts';
import { subjects, type Level } from './registry.ts';
import { sampleSettings } from './settings.ts';
import { createState, type State, type StateOptions } from './state.ts';

export interface HospitalOptions extends StateOptions {
  /** A free port when left out. */
  port?: number;
  /** Build settings that differ from the sample hospital's own. */
  settings?: Partial<Settings>;
}

export type Hospital = Awaited<ReturnType<typeof startHospital>>;

/** Starts a hospital group that serves the built app and answers all its calls. */
export async function startHospital({ port = 0, settings: changed, ...options }: HospitalOptions = {}) {
  const state = createState(options);
  const control = new Control();
  const settings = { ...sampleSettings, ...changed };
  if (settings.home_version !== sampleSettings.home_version) offerConsultations(state.content);

  const server = new Hono<{ Bindings: HttpBindings }>()
    .use(cors({ origin: '*', allowHeaders: ['diVur-Token', 'Authorization', 'Content-Type'] }))
    .use(control.middleware)
    .get('/settings.json', (c) => c.json(settings, 200, { 'Cache-Control': 'no-cache' }))
    .route('/', pictures)
    .route('/', pages)
    .route('/', state.files.pages)
    .route('/', gatewayPages(state))
    .route('/', maps(state))
    .route('/', realtimeAlerts(state))
    .onError((error, c) => {
      if (error instanceof Refusal) return c.json({ message: error.message }, error.status);
      console.error(c.req.method, c.req.path, error);
      return c.json({ message: 'Something went wrong at our end. Please try again later.' }, 500);
    });
  for (const { route, level, operations } of subjects)
    for (const [name, operation] of Object.entries(operations))
      server.post(`/${route}/${name}`, (c) => answer(c, operation, level, state, settings.entity_token));
  server.route('/', app);

  return Object.assign(control, await listen(server, port), { state, settings });
}

async function answer(c: Context, operation: Operation, level: Level, state: State, entityToken: string) {
  const bearer = c.req.header('Authorization')?.replace('Bearer ', '');
  const account = state.accounts.find(
    (known) => bearer === known[level === 'repository' ? 'repositoryToken' : 'token'],
  );
  const fromApp = c.req.header('diVur-Token') === entityToken;
  if ((level === 'entity' || level === 'user') && !fromApp) throw new Refusal('This app is not known to us.', 401);
  if ((level === 'repository' || level === 'user') && !account) throw signInFirst();

  const base = new URL('/', c.req.url).href;
  const call: Call = {
    body: await readBody(c),
    base,
    get account() {
      if (!account) throw signInFirst();
      return account;
    },
  };
  const reply = JSON.stringify(await operation(call, state)) ?? 'null';
  return c.body(reply.replaceAll('{{BASE}}', base), 200, { 'Content-Type': 'application/json' });
}

const signInFirst = () => new Refusal('Please sign in again.', 401);
