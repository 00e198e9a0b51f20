import { TestBed } from '@angular/core/testing';
import { Geolocation as PhonePosition } from '@capacitor/geolocation';
import { expect, test, vi } from 'vitest';
import { Geolocation } from './geolocation';

vi.mock('@capacitor/geolocation', () => ({ Geolocation: { checkPermissions: vi.fn(), getCurrentPosition: vi.fn() } }));

test('Android asks once for a precise position, and again takes one as soon as it is allowed', async () => {
  const coords = { latitude: 25.1, longitude: 55.1 };
  const asked = vi.mocked(PhonePosition.getCurrentPosition).mockResolvedValue({ coords } as never);
  const geolocation = TestBed.inject(Geolocation);
  for (const location of ['prompt', 'prompt-with-rationale', 'denied', 'granted'] as const) {
    const coarseLocation = location === 'prompt' ? location : 'granted';
    vi.mocked(PhonePosition.checkPermissions).mockResolvedValue({ location, coarseLocation });
    expect(await geolocation.position()).toEqual(coords);
  }
  expect(asked.mock.calls.map(([options]) => options?.enableHighAccuracy)).toEqual([true, false, false, true]);
});
