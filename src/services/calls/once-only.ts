import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { ServiceFailure, Unanswered } from '../../records/service';
import { BackEnd } from './back-end';
import { Session } from './session';

/** Looks for it where the hospital would list it: what has come of it, or nothing if it hasn't been done. */
export type Look<Data> = () => Promise<{ data?: Data } | undefined>;

/**
 * Has the hospital do what must not be done twice. An answer can get lost on its way, and a second try be refused because
 * the first one has worked: so without a good answer, the hospital's own list tells.
 */
@Injectable({ providedIn: 'root' })
export class OnceOnly {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);
  /** How to look for what was sent and may have been done. */
  private readonly doubts = new Map<string, Look<unknown>>();

  constructor() {
    this.session.personLeft.subscribe(() => this.doubts.clear());
  }

  /** Fails with `Unanswered` as long as nobody knows whether it has been done. */
  perform<Data>(path: string, body: object, look: Look<Data>, name = JSON.stringify([path, body])) {
    return this.run(name, () => this.backEnd.perform<Data>('user', path, body), look);
  }

  /**
   * The same for what is sent otherwise; the name tells what is sent from all else.
   * @param earlier looks for an earlier try whose end nobody knows.
   */
  async run<Data>(
    name: string,
    send: () => Promise<Data | undefined>,
    look: Look<Data>,
    earlier = this.doubts.get(name) as Look<Data> | undefined,
  ): Promise<Data | undefined> {
    const samePerson = this.session.watch();
    const done = earlier && (await this.find(earlier));
    this.doubts.delete(name);
    if (done) return done.data;
    try {
      return await send();
    } catch (failure) {
      if (!(failure instanceof ServiceFailure) || failure.needsSignIn || !samePerson()) throw failure;
      this.doubts.set(name, look);
      const done = await this.find(look);
      if (!done && failure instanceof Unanswered) throw this.doubt();
      this.doubts.delete(name);
      if (!done) throw failure;
      return done.data;
    }
  }

  private find<Data>(look: Look<Data>) {
    return look().catch((failure) => {
      throw failure instanceof ServiceFailure && failure.needsSignIn ? failure : this.doubt();
    });
  }

  private doubt() {
    return new Unanswered(this.resource.labels.msg_not_known);
  }
}
