import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { expect, test, vi } from 'vitest';
import { Resource } from '../../pages/resource/resource';
import { InAppBrowser } from '../../platform/in-app-browser';
import { SystemBrowser } from '../../platform/system-browser';
import { Navigation } from './navigation';
import { Opener } from './opener';

test('on an iPhone, a PDF of a report opens over the app, and none that is no web page', () => {
  const open = vi.fn().mockResolvedValue(undefined);
  const services = { is: (name: string) => name === 'ios', open };
  TestBed.overrideProvider(Platform, { useValue: services });
  TestBed.overrideProvider(InAppBrowser, { useValue: services });
  const showError = vi.fn();
  TestBed.overrideProvider(Resource, { useValue: { showError } });
  for (const unused of [SystemBrowser, Navigation]) TestBed.overrideProvider(unused, { useValue: {} });
  const opener = TestBed.inject(Opener);
  opener.openAttachment('https://example.org/scan.pdf');
  opener.openAttachment('javascript:alert(1)');
  opener.openAttachment(404 as never);
  expect(open.mock.calls).toEqual([['https://example.org/scan.pdf']]);
  expect(showError).toHaveBeenCalledTimes(2);
});
