import type { System } from './system.ts';

export const iphone: System = {
  connection: `window.webkit = { messageHandlers: { bridge: {
    postMessage: (call) => toNative(JSON.stringify(structuredClone(call))),
  } } };`,

  sources: {
    files: '{ios,Sources}/**/*.swift',
    plugin: /jsName = "(\w+)"/,
    method: /(?:CAPPluginMethod|\.init)\((?:name: "|#selector\()(\w+)/g,
  },

  /** `HttpRequestHandler.swift` puts its own sentence in the place of what can't be parsed. */
  readText(text, isJson) {
    if (!isJson) return text;
    try {
      return JSON.parse(text);
    } catch {
      return 'The data couldn’t be read because it isn’t in the correct format.';
    }
  },

  pass: inSomeOrder,
  explainsFailures: false,

  plugins: {
    Device: {
      getId: () => ({ identifier: 'E621E1F8-C36C-495A-93FC-0C247A3E6E5F' }),
      getInfo: () => ({
        model: 'iPhone17,1',
        operatingSystem: 'ios',
        osVersion: '26.1',
        manufacturer: 'Apple',
        isVirtual: false,
      }),
    },
  },
};

let records = 0;

/** Swift's dictionaries have no order. Here each begins with another of its fields than the last one. */
function inSomeOrder(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(inSomeOrder);
  if (!value || typeof value !== 'object') return value;
  const fields = Object.entries(value).map(([name, inner]) => [name, inSomeOrder(inner)]);
  const first = records++ % (fields.length || 1);
  return Object.fromEntries([...fields.slice(first), ...fields.slice(0, first)]);
}
