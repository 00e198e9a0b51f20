import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** The Chromium on PATH; undefined where there is none. */
export function findChromium(): string | undefined {
  const folders = (process.env['PATH'] ?? '').split(delimiter);
  return NAMES.flatMap((name) => folders.map((folder) => join(folder, name))).find(isProgram);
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
  const apt = process.getuid?.() === 0 ? ['apt-get'] : ['sudo', 'apt-get'];
  const run = (...args: string[]) => execFileSync(apt[0], [...apt.slice(1), ...args], { stdio: 'inherit' });
  console.info('The journeys need Chromium; installing it');
  run('update', '-qq');
  run('install', '-qq', '-y', '--no-install-recommends', 'chromium', 'fonts-noto-core');
}
