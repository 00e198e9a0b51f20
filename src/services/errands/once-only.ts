import { inject, Injectable } from '@angular/core';
import { Refusal, ServiceFailure, TurnedAway, Unanswered } from '../../records/service';
import { type Id, sameId } from '../../values/lookups';
import { pause } from '../../values/pause';
import { BackEnd } from '../calls/back-end';
import { Session } from '../calls/session';
import { Unsent } from './unsent';

/** Whether the hospital has done it or, where somebody waits for that, with what result. */
export type Outcome<Data> = { data?: Data } | boolean | undefined;

/** Looks for it where the hospital would list it; right after a failure, it hears of that. */
type Look<Data> = (failure?: ServiceFailure) => Promise<Outcome<Data>>;

/** The hospital's list to which something is added. */
export interface Listing<Entry> {
  read(): Promise<Entry[]>;
  id(entry: Entry): Id;
  /** Whether the entry says the same; an earlier one may do so too. */
  isSame(entry: Entry): boolean;
}

/** What was listed before something was added, as far as that is known. */
interface Before {
  ids?: Id[];
  /** When it was sent, in milliseconds since 1970. */
  sentAt: number;
}

/** How long somebody waits before their first try for the list as it was, in milliseconds. */
const PATIENCE = 3000;

/** How long they can't try again while nobody can tell whether it has been done, in milliseconds. */
const DOUBT = 2 * 60_000;

/** Who asks the same again after so long wants it anew, in milliseconds. */
const DAY = 24 * 60 * 60_000;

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
   * @param name tells it from all else, and is the same at each try: the body may hold the time.
   */
  perform<Data>(path: string, body: object, look: Look<Data>, name = JSON.stringify([path, body])) {
    return this.run(name, () => this.backEnd.perform<Data>('user', path, body), look);
  }

  /** Has something added. What was listed before is kept until the end is known: the phone may end the app meanwhile. */
  async add<Entry>(name: string, send: () => Promise<unknown>, { read, id, isSame }: Listing<Entry>): Promise<void> {
    const earlier = await this.unsent.of<Before>(name);
    const isOpen = !!earlier && Date.now() - earlier.sentAt < DAY;
    const before: Before = isOpen ? earlier : { sentAt: Date.now() };
    if (isOpen) this.doubts.set(name, earlier.sentAt);
    else {
      this.doubts.delete(name);
      const listing = read().then((entries) => entries.map(id));
      // What comes later may hold the new one, too.
      before.ids = (await Promise.race([listing, pause(PATIENCE)]).catch(() => undefined)) ?? undefined;
    }
    const look = async () => {
      const same = (await read()).filter(isSame);
      // Without those that were there before, nobody can tell which is new.
      if (same.length && !before.ids) throw new Unanswered();
      return same.some((entry) => !before.ids?.some((known) => sameId(known, id(entry))));
    };
    await this.unsent.keep(name, before);
    try {
      await this.run(name, send, look);
    } finally {
      const sentAt = this.doubts.get(name);
      await (sentAt ? this.unsent.keep(name, { ...before, sentAt }) : this.unsent.forget(name));
    }
  }

  private async run<Data>(name: string, send: () => Promise<Data | undefined>, look: Look<Data>) {
    const since = this.doubts.get(name);
    if (since !== undefined) {
      const done = await look().catch((failure) => {
        // The list may tell later, but not to somebody who has gone, or has to sign in first.
        if (!(failure instanceof ServiceFailure) || failure instanceof TurnedAway) throw failure;
        if (Date.now() - since < DOUBT) throw new Unanswered();
      });
      this.doubts.delete(name);
      if (done) return resultOf(done);
    }
    try {
      return await send();
    } catch (failure) {
      if (failure instanceof Unanswered) this.doubts.set(name, Date.now());
      else if (!(failure instanceof Refusal)) throw failure;
      const done = await look(failure).catch(() => undefined);
      if (!done) throw failure;
      this.doubts.delete(name);
      return resultOf(done);
    }
  }
}

const resultOf = <Data>(done: Outcome<Data>) => (typeof done === 'object' ? done.data : undefined);
