import { inject, Injectable } from '@angular/core';
import { ServiceFailure, Unanswered } from '../../records/service';
import { type Id, sameId } from '../../values/lookups';
import { pause } from '../../values/pause';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { Unsent } from './unsent';

/** Whether the hospital has done it or, where somebody waits for that, with what result. */
export type Outcome<Data> = { data?: Data } | boolean | undefined;

/** Looks for it where the hospital would list it. */
type Look<Data> = () => Promise<Outcome<Data>>;

/** The hospital's list to which something is added. */
export interface Listing<Entry> {
  read(): Promise<Entry[]>;
  id(entry: Entry): Id;
  /** Whether the entry says the same; an earlier one may do so too. */
  isSame(entry: Entry): boolean;
}

/** How long somebody waits before their first try for the list as it was, in milliseconds. */
const PATIENCE = 3000;

/** How long they can't try again while nobody can tell whether it has been done, in milliseconds. */
const DOUBT = 2 * 60_000;

/**
 * Has the hospital do what must not be done twice. An answer can get lost on its way, and a second try be refused because
 * the first one has worked: so without a good answer, the hospital's own list tells.
 */
@Injectable({ providedIn: 'root' })
export class OnceOnly {
  private readonly backEnd = inject(BackEnd);
  private readonly unsent = inject(Unsent);
  /** Since when nobody knows whether something has been done, by its name. */
  private readonly doubts = new Map<string, number>();

  constructor() {
    inject(Session).personLeft.subscribe(() => this.doubts.clear());
  }

  /**
   * Fails with `Unanswered` as long as nobody knows whether it has been done.
   * @param name tells it from all else.
   */
  perform<Data>(path: string, body: object, look: Look<Data>, name = JSON.stringify([path, body])) {
    return this.run(name, () => this.backEnd.perform<Data>('user', path, body), look);
  }

  /** Has something added. What was listed before is kept until the end is known: the phone may end the app meanwhile. */
  async add<Entry>(name: string, send: () => Promise<unknown>, { read, id, isSame }: Listing<Entry>): Promise<void> {
    let before = await this.unsent.of<Id[]>(name);
    if (before && !this.doubts.has(name)) this.doubts.set(name, Date.now());
    if (!this.doubts.has(name)) {
      const listing = read().then((entries) => (before = entries.map(id)));
      await Promise.race([listing, pause(PATIENCE)]).catch(() => undefined);
    }
    const keep = () => before && this.unsent.keep(name, before);
    const look = async () => {
      const same = (await read()).filter(isSame);
      // Without those that were there before, nobody can tell which is new.
      if (same.length && !before) throw new Unanswered();
      return same.some((entry) => !before?.some((known) => sameId(known, id(entry))));
    };
    await keep();
    try {
      await this.run(name, send, look);
    } finally {
      await (this.doubts.has(name) ? keep() : this.unsent.forget(name));
    }
  }

  private async run<Data>(name: string, send: () => Promise<Data | undefined>, look: Look<Data>) {
    const since = this.doubts.get(name);
    if (since !== undefined) {
      const done = await look().catch((failure) => {
        if (!isUnclear(failure)) throw failure;
        if (Date.now() - since < DOUBT) throw new Unanswered();
      });
      this.doubts.delete(name);
      if (done) return resultOf(done);
    }
    try {
      return await send();
    } catch (failure) {
      if (!isUnclear(failure)) throw failure;
      const isRefused = !!failure.message && !(failure instanceof Unanswered);
      if (!isRefused) this.doubts.set(name, Date.now());
      const done = await look().catch(() => undefined);
      if (!done) throw isRefused ? failure : new Unanswered();
      this.doubts.delete(name);
      return resultOf(done);
    }
  }
}

/** Whether the list may tell more than this: not for somebody who has gone, or has to sign in first. */
const isUnclear = (failure: unknown): failure is ServiceFailure =>
  failure instanceof ServiceFailure && !failure.needsSignIn;

const resultOf = <Data>(done: Outcome<Data>) => (typeof done === 'object' ? done.data : undefined);
