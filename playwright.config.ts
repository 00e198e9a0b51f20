import { defineConfig, devices } from '@playwright/test';
import { chromiumOrChrome } from './scripts/chromium.ts';
import type { SystemName } from './tests/support/phone/phone.ts';

/** What the app does where no phone is around it. */
const BROWSER = 'browser.test.ts';

export default defineConfig<{ system: SystemName }>({
  testDir: 'tests',
  globalSetup: './tests/support/latest-build.ts',
  fullyParallel: true,
  workers: process.env['CI'] ? '75%' : '50%',
  timeout: 90_000,
  expect: { timeout: 10_000 },
  forbidOnly: !!process.env['CI'],
  // A busy machine may hold one step up for too long; the report names what needed a second try.
  retries: process.env['CI'] ? 1 : 0,
  projects: [
    { name: 'android', testIgnore: BROWSER, use: { userAgent: devices['Pixel 7'].userAgent } },
    { name: 'iphone', testIgnore: BROWSER, use: { system: 'iphone', userAgent: devices['iPhone 15'].userAgent } },
    { name: 'browser', testMatch: BROWSER },
  ],
  reporter: [['list'], ['./scripts/closing-line.ts']],
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'en-GB',
    timezoneId: 'America/New_York',
    screenshot: 'only-on-failure',
    launchOptions: { ...chromiumOrChrome(), args: ['--disable-gpu'] },
  },
});
