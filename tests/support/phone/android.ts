import type { System } from './system.ts';

export const android: System = {
  connection: 'window.androidBridge = { postMessage: toNative };',

  sources: {
    files: '{android,capacitor}/src/main/**/*.{java,kt}',
    plugin: /@CapacitorPlugin(?:\(\s*name = "(\w+)"|[^]*?public class (\w+))/,
    method: /@PluginMethod[^]*?(?:void|fun) (\w+)/g,
  },

  /** `HttpRequestHandler.java` reads line by line, and leaves what can't be parsed as it is. */
  readText(text, isJson) {
    const lines = text.replaceAll('\r\n', '\n').replace(/\n$/, '');
    if (!isJson || !lines.trim()) return lines;
    try {
      return JSON.parse(lines);
    } catch {
      return lines;
    }
  },

  pass: (answer) => answer,
  explainsFailures: true,

  plugins: {
    App: {
      minimizeApp: (_options, { page }) => page.evaluate(() => document.dispatchEvent(new Event('visibilitychange'))),
    },
    Device: {
      getId: () => ({ identifier: 'a1b2c3d4e5f60718' }),
      getInfo: () => ({
        model: 'Pixel 9',
        operatingSystem: 'android',
        osVersion: '16',
        manufacturer: 'Google',
        isVirtual: false,
      }),
    },
  },
};
