import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';
import { Geolocation } from '@capacitor/geolocation';
import { CapacitorWifi } from '@capgo/capacitor-wifi';
import { beforeEach, expect, test, vi } from 'vitest';
import { Whereabouts } from './whereabouts';

vi.mock('@capacitor/geolocation', () => ({ Geolocation: { getCurrentPosition: vi.fn() } }));
vi.mock('@capgo/capacitor-wifi', () => ({
  CapacitorWifi: { checkPermissions: vi.fn(), requestPermissions: vi.fn(), getSsid: vi.fn() },
}));

const here = { latitude: 25.2, longitude: 55.3 };
const locate = vi.mocked(Geolocation.getCurrentPosition);

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'warn').mockImplementation(() => undefined);
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  TestBed.configureTestingModule({ providers: [Whereabouts] });
});

test('a phone that hasn’t found out where it is looks again', async () => {
  locate.mockRejectedValueOnce({ code: 'OS-PLUG-GLOC-0010' }).mockResolvedValueOnce({ coords: here } as never);
  const whereabouts = TestBed.inject(Whereabouts);
  await whereabouts.readPosition();
  await whereabouts.readPosition();

  expect(whereabouts.position).toEqual(here);
});

test('whoever doesn’t tell where they are isn’t asked again and again', async () => {
  locate.mockRejectedValue({ code: 'OS-PLUG-GLOC-0003' });
  const whereabouts = TestBed.inject(Whereabouts);
  await whereabouts.readPosition();
  await whereabouts.readPosition();

  expect(locate).toHaveBeenCalledOnce();
});

/** After a first refusal, and when the question was closed. */
test.each(['prompt-with-rationale', 'denied'])('after “%s” Android asks once, then only looks', async (state) => {
  // The plugin's types don't know them all.
  const refused = { location: state } as never;
  vi.mocked(CapacitorWifi.checkPermissions).mockResolvedValue(refused);
  vi.mocked(CapacitorWifi.requestPermissions).mockResolvedValue(refused);
  const whereabouts = TestBed.inject(Whereabouts);
  for (let look = 0; look < 2; look++) {
    whereabouts.readNetworkName();
    await whereabouts.readPosition();
    whereabouts.hopeAgain();
  }
  expect(CapacitorWifi.requestPermissions).toHaveBeenCalledOnce();
  expect(locate).not.toHaveBeenCalled();

  vi.mocked(CapacitorWifi.checkPermissions).mockResolvedValue({ location: 'granted' });
  await whereabouts.readPosition();
  whereabouts.hopeAgain();
  await whereabouts.readPosition();
  expect(locate).toHaveBeenCalledOnce();
});

test('a page that opens once the settings allow the position reads it', async () => {
  vi.mocked(CapacitorWifi.checkPermissions).mockResolvedValueOnce({ location: 'denied' });
  vi.mocked(CapacitorWifi.requestPermissions).mockResolvedValueOnce({ location: 'denied' });
  const openPage = () => TestBed.runInInjectionContext(() => new Whereabouts());
  const earlier = openPage();
  earlier.readNetworkName();
  await earlier.readPosition();

  vi.mocked(CapacitorWifi.checkPermissions).mockResolvedValue({ location: 'granted' });
  await openPage().readPosition();
  expect(locate).toHaveBeenCalledOnce();
});
