import { globSync, readFileSync } from 'node:fs';
import packages from '../../../package.json' with { type: 'json' };
import type { System } from './system.ts';

/** The same for both systems. */
const BRIDGE = 'node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js';

/** What a phone's shell runs in the page before the app: `JSInjector.java`, `JSExport.swift`. */
export function bridgeScript({ connection, sources }: System) {
  return `
    ${connection}
    window.Capacitor = { DEBUG: false, isLoggingEnabled: false, Plugins: {} };
    window.CapacitorNativeConfig = { cookiesEnabled: false, httpEnabled: true };
    window.WEBVIEW_SERVER_URL = location.origin;
    ${readFileSync(BRIDGE, 'utf8')}
    Capacitor.PluginHeaders = ${JSON.stringify(builtInPlugins(sources))};
    for (const { name } of Capacitor.PluginHeaders)
      Capacitor.Plugins[name] = { addListener: (event, tell) => Capacitor.addListener(name, event, tell) };`;
}

/** The plugins of all packages that the app depends on, as their native sources declare them. */
function builtInPlugins({ files, plugin, method }: System['sources']) {
  const places = Object.keys(packages.dependencies).map((name) => `node_modules/${name}/${files}`);
  return globSync(places).flatMap((file) => {
    const source = readFileSync(file, 'utf8');
    const [, name, className = name] = plugin.exec(source) ?? [];
    const own = [...source.matchAll(method)].map(([, name]) => ({ name, rtype: 'promise' }));
    return className && own.length ? { name: className, methods: [...EVERY_PLUGIN, ...own] } : [];
  });
}

const EVERY_PLUGIN = [
  { name: 'addListener' },
  { name: 'removeListener' },
  { name: 'checkPermissions', rtype: 'promise' },
  { name: 'requestPermissions', rtype: 'promise' },
];
