import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { InAppBrowser as NativeBrowser } from '@capgo/capacitor-inappbrowser';
import { beforeEach, expect, test, vi } from 'vitest';
import { InAppBrowser } from './in-app-browser';

type Event = { id: string; url?: string };

/** Stands in for the phone's side: one window, with events sent by hand. */
const phone = {
  listeners: new Map<string, (event: Event) => void>(),
  send(name: string, event: Event) {
    this.listeners.get(name)?.(event);
  },
  load(id: string, url: string) {
    this.send('urlChangeEvent', { id, url });
    this.send('browserPageLoaded', { id });
  },
};

vi.mock('@capgo/capacitor-inappbrowser', () => ({
  InAppBrowser: {
    addListener: async (name: string, listener: (event: Event) => void) => {
      phone.listeners.set(name, listener);
      return { remove: async () => void phone.listeners.delete(name) };
    },
    openWebView: vi.fn(),
    show: vi.fn(),
    executeScript: vi.fn(),
    close: vi.fn(),
  },
}));

beforeEach(() => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.mocked(NativeBrowser.show).mockResolvedValue();
  vi.mocked(NativeBrowser.openWebView).mockImplementation(async () => {
    phone.load('7', 'https://pay.example/form');
    return { id: '7' };
  });
});

/** What the app hears, in order. */
async function watchPayment() {
  const heard: string[] = [];
  const page = await TestBed.inject(InAppBrowser).watch('https://pay.example/', {
    loaded: (address) => heard.push(`${address}`),
    failed: () => heard.push('failed'),
    closed: () => heard.push('closed'),
  });
  heard.push('opened');
  return { heard, page };
}

test('each finished page is told with its address, after the opening, and one closing', async () => {
  const { heard } = await watchPayment();
  phone.load('other', 'https://elsewhere.example/');
  phone.load('7', 'https://pay.example/done');
  phone.send('closeEvent', { id: '7' });
  phone.send('closeEvent', { id: '7' });

  await vi.waitFor(() =>
    expect(heard).toEqual(['opened', 'https://pay.example/form', 'https://pay.example/done', 'closed']),
  );
  expect(phone.listeners.size).toBe(0);
});

test('a window that the app closes tells no closing', async () => {
  const { heard, page } = await watchPayment();
  vi.mocked(NativeBrowser.close).mockImplementation(async () => phone.send('closeEvent', { id: '7' }));
  await page.close();
  await new Promise((resolve) => setTimeout(resolve, 5));

  expect(heard).toEqual(['opened']);
});

test('a window that the user closes at once tells it, too', async () => {
  vi.mocked(NativeBrowser.show).mockImplementation(async () => {
    phone.send('closeEvent', { id: '7' });
    throw new Error('WebView is not initialized');
  });
  const { heard } = await watchPayment();

  await vi.waitFor(() => expect(heard).toEqual(['opened', 'https://pay.example/form', 'closed']));
});

test('a window that cannot open leaves no listener behind', async () => {
  vi.mocked(NativeBrowser.openWebView).mockRejectedValue(new Error('no window'));

  await expect(watchPayment()).rejects.toThrow('no window');
  expect(phone.listeners.size).toBe(0);
});
