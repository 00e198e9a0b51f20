import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The Chromium on PATH; undefined where there is none. */
function findChromium(): string | undefined {
  return findProgram(...NAMES);
}

/** How Playwright starts it; without one on PATH, it finds an installed Chrome by itself. */
export function chromiumOrChrome() {
  const executablePath = findChromium();
  return executablePath ? { executablePath } : { channel: 'chrome' };
}

function findProgram(...names: string[]): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return names.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}

/** Run as a program: installs Chromium where it is missing and the system is a Debian one. */
if (import.meta.main && !findChromium()) {
  if (process.platform !== 'linux') process.exit(); // Playwright finds an installed Chrome by itself.
  if (!findProgram('apt-get')) {
    console.error('The journeys need Chromium or Chrome. Please install one of them.');
    process.exit(1);
  }
  const apt = process.getuid?.() === 0 ? ['apt-get'] : ['sudo', 'apt-get'];
  const run = (...args: string[]) => execFileSync(apt[0], [...apt.slice(1), ...args], { stdio: 'inherit' });
  console.info('The journeys need Chromium; installing it');
  run('update', '-qq');
  run('install', '-qq', '-y', '--no-install-recommends', 'chromium-headless-shell', 'fonts-noto-core');
}
