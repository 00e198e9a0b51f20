import type { Page } from '@playwright/test';

/** What the phone's own code answers, by plugin and method. */
export type Plugins = Record<string, Record<string, (options: never) => unknown>>;

/**
 * Puts a phone around the page: the app finds native plugins, and the test answers for them.
 * Plugins that it leaves out work as in a browser.
 */
export class Phone {
  readonly texts = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  async install(plugins: Plugins) {
    const all: Plugins = { ...this.ownPlugins(), ...plugins };
    await this.page.exposeFunction('askPhone', (plugin: string, method: string, options: never) =>
      all[plugin][method](options),
    );
    const methods = Object.entries(all).map(([plugin, answers]) => ({ name: plugin, methods: Object.keys(answers) }));
    await this.page.addInitScript(connectPlugins, methods);
  }

  /** Reports an event of a plugin to the app. */
  async emit(plugin: string, event: string, data: unknown) {
    await this.page.evaluate((detail) => window.phoneEvents.dispatchEvent(new CustomEvent('phone', { detail })), {
      plugin,
      event,
      data,
    });
  }

  private ownPlugins(): Plugins {
    return {
      Preferences: {
        get: ({ key }: { key: string }) => ({ value: this.texts.get(key) ?? null }),
        set: ({ key, value }: { key: string; value: string }) => void this.texts.set(key, value),
        remove: ({ key }: { key: string }) => void this.texts.delete(key),
      },
      SecureStorage: {
        internalGetItem: ({ prefixedKey }: SecretKey) => ({ data: this.secrets.get(unprefixed(prefixedKey)) ?? null }),
        internalSetItem: ({ prefixedKey, data }: SecretKey & { data: string }) =>
          void this.secrets.set(unprefixed(prefixedKey), data),
        internalRemoveItem: ({ prefixedKey }: SecretKey) => ({
          success: this.secrets.delete(unprefixed(prefixedKey)),
        }),
      },
      PushNotifications: {
        requestPermissions: () => ({ receive: 'denied' }),
        register: () => this.emit('PushNotifications', 'registration', { value: 'push-key' }),
      },
    };
  }
}

interface SecretKey {
  prefixedKey: string;
}

const unprefixed = (key: string) => key.replace(/^capacitor-storage_/, '');

declare global {
  interface Window {
    phoneEvents: EventTarget;
    askPhone(plugin: string, method: string, options: unknown): Promise<unknown>;
  }
}

/** Runs in the page before the app: the same bridge that the phone's shell gives it. */
function connectPlugins(plugins: { name: string; methods: string[] }[]) {
  window.phoneEvents = new EventTarget();
  let listeners = 0;
  Object.assign(window, {
    CapacitorCustomPlatform: { name: 'android' },
    Capacitor: {
      PluginHeaders: plugins.map(({ name, methods }) => ({
        name,
        methods: [
          ...methods.map((method) => ({ name: method, rtype: 'promise' })),
          { name: 'addListener', rtype: 'callback' },
          { name: 'removeListener', rtype: 'promise' },
        ],
      })),
      nativePromise: async (plugin: string, method: string, options: unknown) =>
        method === 'removeListener' ? undefined : window.askPhone(plugin, method, options ?? {}),
      nativeCallback: async (
        plugin: string,
        _method: string,
        { eventName }: { eventName: string },
        callback: (data: unknown) => void,
      ) => {
        window.phoneEvents.addEventListener('phone', (event) => {
          const { detail } = event as CustomEvent<{ plugin: string; event: string; data: unknown }>;
          if (detail.plugin === plugin && detail.event === eventName) callback(detail.data);
        });
        return String(++listeners);
      },
    },
  });
}
