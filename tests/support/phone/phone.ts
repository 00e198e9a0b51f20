import type { Page } from '@playwright/test';
import { android } from './android.ts';
import { bridgeScript } from './bridge.ts';
import { iphone } from './iphone.ts';
import { plugins } from './plugins.ts';
import type { Plugins, Rejection } from './system.ts';

const systems = { android, iphone };
export type SystemName = keyof typeof systems;

const scripts = { android: bridgeScript(android), iphone: bridgeScript(iphone) };

/** A call as the bridge sends it. */
interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: { eventName?: string; callbackId?: string };
}

/**
 * A phone around a page: the app runs behind Capacitor's own bridge and finds the plugins of the phone's shell. They
 * answer as their native sources do; the test may answer for them.
 */
export class Phone {
  /** What the app keeps among its preferences, and in the phone's key store. */
  readonly texts = new Map<string, string>();
  readonly secrets = new Map<string, string>();
  /** The copies that its camera has kept. */
  readonly photos = new Set<string>();
  /** The numbers that it has called: "tel:+97140000012". */
  readonly calls: string[] = [];
  /** Where it serves the app. */
  address = '';
  /** What the test answers by itself. */
  plugins: Plugins = {};
  /** The last one that has asked for a picture. */
  pictureCall?: symbol;

  readonly page: Page;
  readonly system;
  readonly script;
  private listeners: Call[] = [];

  constructor(page: Page, system: SystemName) {
    this.page = page;
    this.system = systems[system];
    this.script = scripts[system];
  }

  async connect(address: string) {
    this.address = address;
    await this.page.exposeFunction('toNative', (call: string) => this.receive(JSON.parse(call)));
  }

  /** Reports an event of a plugin to the app. */
  async emit(plugin: string, event: string, data: unknown) {
    for (const call of this.listeners)
      if (call.pluginId === plugin && call.options.eventName === event) await this.answer(call, { data, save: true });
  }

  private async receive(call: Call) {
    const { pluginId, methodName, options } = call;
    if (pluginId === 'Console') return;
    if (methodName === 'addListener') return void this.listeners.push(call);
    if (methodName === 'removeListener') {
      this.listeners = this.listeners.filter(({ callbackId }) => callbackId !== options.callbackId);
      return;
    }
    const plugin = { ...plugins[pluginId], ...this.system.plugins[pluginId], ...this.plugins[pluginId] };
    if (!plugin[methodName]) throw new Error(`Nobody has said what ${pluginId}.${methodName} answers on this phone.`);
    try {
      await this.answer(call, { data: await plugin[methodName](options as never, this) });
    } catch (error) {
      const { message, code } = error as Rejection;
      await this.answer(call, { success: false, error: { message, code } });
    }
  }

  private async answer(
    { callbackId, pluginId, methodName }: Call,
    answer: { data?: unknown; [field: string]: unknown },
  ) {
    const data = this.system.pass(answer.data);
    const text = JSON.stringify({ callbackId, pluginId, methodName, success: true, save: false, ...answer, data });
    // A page that has gone hears nothing.
    await this.page.evaluate(passOn, text).catch(() => undefined);
  }
}

/** Runs in the page. */
function passOn(answer: string) {
  const { Capacitor } = window as unknown as { Capacitor: { fromNative(answer: unknown): void } };
  Capacitor.fromNative(JSON.parse(answer));
}
