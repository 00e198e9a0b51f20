import assert from 'node:assert/strict';
import { after, afterEach, before, test } from 'node:test';
import type { Page } from '@playwright/test';
import { listen } from '../../hospital/listen.ts';
import { startHospital, type Hospital } from '../../hospital/server.ts';
import { pageFields } from '../support/page-fields.ts';
import { pageNames, pushPage, returnHome } from '../support/pages.ts';
import { Phone } from '../support/phone/phone.ts';
import { shell } from '../support/phone/shell.ts';
import { COLLECT_CALLS, eventually, startWebKit, type WebKit } from './webkit.ts';

let hospital: Hospital;
let phone: WebKit;
let app: Awaited<ReturnType<typeof listen>>;

before(async () => {
  hospital = await startHospital({ settings: { default_isd_code: '44', default_isd_name: 'gb' } });
  phone = await startWebKit();
  const bridge = new Phone(phone as unknown as Page, 'iphone');
  app = await listen(shell(`(${watchErrors})(); ${COLLECT_CALLS} ${bridge.script}`, hospital));
  await bridge.connect(app.address);
  await phone.open(app.address);
});

after(async () => {
  await phone?.stop();
  await app?.stop();
  await hospital.stop();
});

afterEach(async () => assert.deepEqual(await phone.evaluate(() => window.errors), [], 'errors that nobody caught'));

test('a guest finds a free time, signs in and books', async () => {
  await phone.tap('Book an appointment');
  await phone.tap('Central Hospital');
  await phone.tap('Doctors');
  await phone.tap('Dr. Anna Berg');
  await eventually(async () => assert.ok(await phone.evaluate(chooseFreeMorning)));
  await phone.tap('AM');
  await phone.type('Mobile', '7400123456');
  await phone.tap('Continue');
  await phone.type('Enter Pin', '2345');
  await phone.tap('Sign in');
  await phone.tap('Book appointment');
  const text = () => phone.evaluate(() => document.body.innerText);
  await eventually(async () => assert.match(await text(), /Your appointment is booked/));
});

test('a form takes a date and a picture', async () => {
  await returnHome(phone);
  await phone.tap('Menu');
  await phone.tap('My care plan');
  await phone.tap('Continue: Questions before your knee operation');
  await phone.tap('Done');
  await phone.tap('Your knee');
  await phone.evaluate(takePictures);
  await phone.tap('Add Photo');
  await phone.tap('Photo 1');
  await phone.tap('Dismiss');
  await phone.tap('Dates and times');
  await phone.evaluate(pickDate, '2026-12-20');
  await phone.tap('Save Draft');
  await eventually(async () => assert.match(JSON.stringify(hospital.calls('updateTaskStatus')), /2026-12-20T/));
});

test('every page opens', async () => {
  const fields = pageFields(hospital);
  for (const name of await pageNames(phone)) {
    await pushPage(phone, name, fields[name]);
    await eventually(async () => assert.equal(await phone.evaluate(isWaiting), false, `${name} still waits`));
  }
});

declare global {
  interface Window {
    errors: string[];
  }
}

/** Runs in the page before the app. What a page throws, Angular catches and writes down. */
function watchErrors() {
  const errors: string[] = (window.errors = []);
  const { error } = console;
  console.error = (...parts: unknown[]) => {
    errors.push(parts.join(' '));
    error(...parts);
  };
  addEventListener('error', ({ message }) => errors.push(message));
  addEventListener('unhandledrejection', ({ reason }) => errors.push(String(reason)));
}

/** Runs in the page: whether the top page still reads something. */
function isWaiting() {
  const signs = document.querySelectorAll('ion-nav > .ion-page:last-child :is(ion-spinner, loading-rows)');
  return [...signs].some((sign) => sign.checkVisibility());
}

/** Runs in the page: whether there is a day with a free time in the morning. */
async function chooseFreeMorning() {
  for (const day of document.querySelectorAll<HTMLElement>('.dates button')) {
    day.click();
    await new Promise(requestAnimationFrame);
    if (document.querySelector('time-grid')?.textContent.includes('AM')) return true;
  }
  return false;
}

/** Runs in the page: the phone's picker gives this date to the first field for one. */
function pickDate(date: string) {
  const field = document.querySelector<HTMLInputElement>('form-topics input[type=date]')!;
  field.value = date;
  field.dispatchEvent(new Event('change'));
}

/** Runs in the page: each picture that is asked for has been taken at once. */
function takePictures() {
  HTMLInputElement.prototype.click = function () {
    document.createElement('canvas').toBlob((picture) => {
      const files = new DataTransfer();
      files.items.add(new File([picture!], 'picture.png', { type: 'image/png' }));
      this.files = files.files;
      this.dispatchEvent(new Event('change'));
    });
  };
}
