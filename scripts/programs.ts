import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first of these programs that is on PATH. */
export function findProgram(...names: string[]): string | undefined {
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

/** Installs packages if the system is a Debian one; otherwise ends and says what they are for. */
export function install(reason: string, ...packages: string[]) {
  if (!findProgram('apt-get')) {
    console.error(`${reason} Please install what is missing.`);
    process.exit(1);
  }
  const apt = process.getuid?.() === 0 ? ['apt-get'] : ['sudo', 'apt-get'];
  const run = (...args: string[]) => execFileSync(apt[0], [...apt.slice(1), ...args], { stdio: 'inherit' });
  console.info(`${reason} Installing what is missing`);
  run('update', '-qq');
  run('install', '-qq', '-y', '--no-install-recommends', ...packages);
}
