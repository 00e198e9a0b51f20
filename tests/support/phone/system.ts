import type { Phone } from './phone.ts';

/** What the phone's own code answers, by plugin and method. */
export type Plugins = Record<string, Record<string, (options: never, phone: Phone) => unknown>>;

/** In what Android phones and iPhones differ, as the app sees it. */
export interface System {
  /** A script that gives the bridge its way from the page to `toNative`. */
  connection: string;
  /** Where packages keep the sources of their plugins, and how these name the plugin and its methods. */
  sources: { files: string; plugin: RegExp; method: RegExp };
  /** What becomes of the text of an answer before the app sees it. */
  readText(text: string, isJson: boolean): unknown;
  /** What becomes of a plugin's answer on its way. */
  pass(answer: unknown): unknown;
  /** Whether a window over the app says so when its page can't be loaded; otherwise it stays white. */
  explainsFailures: boolean;
  plugins: Plugins;
}

/** How a plugin says no: the app gets the message and the code. */
export class Rejection extends Error {
  readonly code?: string;

  constructor(message: string, code?: string) {
    super(message);
    this.code = code;
  }
}
