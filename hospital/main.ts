import { readFileSync } from 'node:fs';
import { parseArgs } from 'node:util';
import { startHospital } from './server.ts';

const { values } = parseArgs({
  options: {
    port: { type: 'string' },
    large: { type: 'boolean' },
    single: { type: 'boolean' },
    /** The home page in another layout: 1 to 6. */
    home: { type: 'string' },
    /** The app runs with the settings in this file, and so at a group's own back end. */
    settings: { type: 'string' },
    'newer-app': { type: 'boolean' },
    /** The first picture or file of a form gets lost on its way. */
    'lost-upload': { type: 'boolean' },
  },
});

const settings = values.settings ? JSON.parse(readFileSync(values.settings, 'utf8')) : {};
if (values.home) settings.home_version = values.home;

const hospital = await startOnFreePort(Number(values.port ?? 8100));
if (values['lost-upload']) hospital.failOnce('uploadImage', 503);

console.log(`\nOpen ${hospital.address}\n`);
if (!values.settings) listAccounts();

function listAccounts() {
  console.log('Sign in with one of these numbers, or sign up with any other:');
  for (const { personName, countryCode, mobile, pin, asksCodeOnNewDevice } of hospital.state.accounts)
    console.log(
      `  +${countryCode} ${mobile}  PIN ${pin}  ${personName}${asksCodeOnNewDevice ? ' (asks for a code)' : ''}`,
    );
  console.log('\nA grandmother without an account, to link by a code: +971 507654321');
  console.log('\nText messages to the phone appear here.\n');
}

async function startOnFreePort(port: number) {
  try {
    return await startHospital({
      port,
      large: values.large,
      single: values.single,
      newerApp: values['newer-app'],
      settings,
      log: console.log,
    });
  } catch (error) {
    if ((error as NodeJS.ErrnoException).code !== 'EADDRINUSE') throw error;
    return startOnFreePort(port + 1);
  }
}
