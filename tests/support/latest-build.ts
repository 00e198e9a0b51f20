import { globSync, statSync } from 'node:fs';

/** Journeys run the built app: tells at once that there is none, or that it isn't what the sources say now. */
export default function checkBuild() {
  const built = statSync('dist/browser/index.html', { throwIfNoEntry: false })?.mtimeMs;
  if (!built) throw new Error('The app isn’t built. Please run: npm run build');
  const sources = globSync(['angular.json', 'src/**/*.*'], { exclude: ['**/*.test.ts'] });
  const newer = sources.find((file) => statSync(file).mtimeMs > built);
  if (newer) throw new Error(`${newer} has changed since the last build. Please run: npm run build`);
}
