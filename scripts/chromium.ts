import { findProgram, install } from './programs.ts';

const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** How Playwright starts it; without one on PATH, it finds an installed Chrome by itself. */
export function chromiumOrChrome() {
  const executablePath = findProgram(...NAMES);
  return executablePath ? { executablePath } : { channel: 'chrome' };
}

/** Run as a program: installs Chromium where it is missing and the system is a Debian one. */
if (import.meta.main && process.platform === 'linux' && !findProgram(...NAMES))
  install('The journeys need Chromium or Chrome.', 'chromium-headless-shell', 'fonts-noto-core');
