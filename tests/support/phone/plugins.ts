import { sendRequest } from './http.ts';
import type { Phone } from './phone.ts';
import { type Plugins, Rejection } from './system.ts';
import { closeWindow, openWindow, runScript, showWindow } from './windows.ts';

const PHOTO = '/data/user/0/cache/photo.jpg';

/** What plugins answer on any phone whose user allows the position, if the test does, and nothing else. */
export const plugins: Plugins = {
  AppLauncher: { openUrl },
  Camera: {
    takePhoto: async (_options, phone) => {
      const picture = await choosePicture(phone, 'OS-PLUG-CAMR-0006');
      phone.photos.add(PHOTO);
      return { ...picture, uri: PHOTO };
    },
    chooseFromGallery: async (_options, phone) => ({ results: [await choosePicture(phone, 'OS-PLUG-CAMR-0020')] }),
  },
  CapacitorCookies: { clearAllCookies: (_options, { page }) => page.context().clearCookies() },
  CapacitorHttp: { request: sendRequest },
  CapacitorWifi: {
    checkPermissions: checkLocation,
    requestPermissions: checkLocation,
    getSsid: () => ({ ssid: 'HOME' }),
  },
  CapgoInAppBrowser: {
    openWebView: openWindow,
    show: showWindow,
    executeScript: runScript,
    close: closeWindow,
    clearAllBrowsingData: () => undefined,
  },
  Filesystem: {
    deleteFile: ({ path }: { path: string }, { photos }) => void photos.delete(path.slice('file://'.length)),
  },
  Geolocation: { checkPermissions: checkLocation, getCurrentPosition },
  Preferences: {
    get: ({ key }: Entry, { texts }) => ({ value: texts.get(key) ?? null }),
    set: ({ key, value }: Entry, { texts }) => void texts.set(key, value),
    remove: ({ key }: Entry, { texts }) => void texts.delete(key),
  },
  PushNotifications: {
    requestPermissions: () => ({ receive: 'denied' }),
    register: (_options, phone) => void phone.emit('PushNotifications', 'registration', { value: 'push-key' }),
  },
  SecureStorage: {
    internalGetItem: ({ prefixedKey }: Secret, { secrets }) => ({ data: secrets.get(plain(prefixedKey)) ?? null }),
    internalSetItem: ({ prefixedKey, data }: Secret, { secrets }) => void secrets.set(plain(prefixedKey), data),
    internalRemoveItem: ({ prefixedKey }: Secret, { secrets }) => ({ success: secrets.delete(plain(prefixedKey)) }),
  },
  SplashScreen: { hide: () => undefined },
};

type Entry = Record<'key' | 'value', string>;
type Secret = Record<'prefixedKey' | 'data', string>;

const plain = (key: string) => key.replace('capacitor-storage_', '');

/** Another app takes over: the dialler, or the browser with a page of its own. */
async function openUrl({ url }: { url: string }, { calls, page }: Phone) {
  if (url.startsWith('tel:')) calls.push(url);
  else await page.evaluate((address) => void window.open(address, '_blank', 'noopener'), url);
  return { completed: true };
}

/**
 * The camera app, or the pictures: tests hand one over as to any field for files. A phone forgets the call before, which
 * never ends.
 */
async function choosePicture(phone: Phone, cancelled: string) {
  const call = (phone.pictureCall = Symbol());
  const webPath = await phone.page.evaluate(
    () =>
      new Promise<string | undefined>((resolve) => {
        const field = document.createElement('input');
        field.type = 'file';
        field.onchange = () => resolve(URL.createObjectURL(field.files![0]));
        field.oncancel = () => resolve(undefined);
        field.click();
      }),
  );
  if (call !== phone.pictureCall) await new Promise(() => {});
  if (!webPath) throw new Rejection('The process was canceled.', cancelled);
  return { webPath };
}

/** The position and the network's name need the same leave: `context.grantPermissions` gives it. */
async function checkLocation(_options: never, { page }: Phone) {
  const state = await page.evaluate(async () => (await navigator.permissions.query({ name: 'geolocation' })).state);
  const location = state === 'granted' ? state : 'denied';
  return { location, coarseLocation: location };
}

/** Where `context.setGeolocation` has put the phone. */
async function getCurrentPosition(_options: never, { page }: Phone) {
  const coords = await page.evaluate(
    () =>
      new Promise<object | undefined>((resolve) =>
        navigator.geolocation.getCurrentPosition(
          ({ coords: { latitude, longitude } }) => resolve({ latitude, longitude }),
          () => resolve(undefined),
        ),
      ),
  );
  if (!coords) throw new Rejection('Location permission request was denied.', 'OS-PLUG-GLOC-0003');
  return { timestamp: Date.now(), coords };
}
