import { inject, Injectable } from '@angular/core';
import { Refusal, ServiceFailure, type ServiceReply, TurnedAway, Unanswered } from '../../records/service';
import { readJson } from '../../values/read-json';
import { tidyList } from '../../values/tidy-list';
import { answerTo, bearer, type CallKind, Connection, type Level } from './connection';
import { Renewal } from './renewal';
import { Session } from './session';

/** Whether somebody has typed a PIN or a code for this: it isn't sent twice, for no mistake may count twice. */
const holdsTyped = (body: { oldPin?: string; otp?: string } = {}) => !!(body.oldPin || body.otp);

/** Every call to the hospital group's services. Each ends in a reply or a `ServiceFailure`. */
@Injectable({ providedIn: 'root' })
export class BackEnd {
  private readonly connection = inject(Connection);
  private readonly session = inject(Session);
  private readonly renewal = inject(Renewal);

  /**
   * The reply as it came, whatever its status. Whoever is turned away for an old token gets a new one and goes on; no page
   * needs to know. Whatever comes once its person has gone is nobody's: the call ends with `Told`.
   */
  async call<Reply>(level: Level, path: string, body?: object, kind: CallKind = 'read'): Promise<Reply> {
    const isPersonal = level === 'user' || level === 'repository';
    const check = isPersonal ? this.session.guard() : undefined;
    const renew = () => this.renewal.run().finally(check);
    const post = () => this.connection.post(level, path, body, kind).finally(check);
    if (isPersonal && this.session.isWaiting) await renew();
    const token = this.connection.token(level);
    let answer = await post();
    if (answer.status === 401 && isPersonal) {
      const isRenewed = this.hasOther(token, level) || (await renew());
      if (!isRenewed) throw new TurnedAway(messageOf(readJson(answer.text)));
      if (!holdsTyped(body)) answer = await post();
    }
    const reply = readJson(answer.text);
    // With 502 and 504 a gateway speaks for itself: the back end may still be at work.
    const message = [502, 504].includes(answer.status) ? '' : messageOf(reply);
    if (answer.status === 401) throw new ServiceFailure(message);
    // Something on the way has answered in the back end's place: a gateway, or the network of a café.
    if (answer.ok ? reply === undefined : answer.status >= 500 && !message) throw new Unanswered();
    if (!answer.ok) throw new Refusal(message);
    return reply as Reply;
  }

  /** Reads something; a refusal fails like a call that got no answer. */
  async ask<Data>(level: Level, path: string, body?: object): Promise<Data | undefined> {
    return accepted(await this.call<ServiceReply<Data> | null>(level, path, body));
  }

  /** Reads a list, which is empty where the answer says no more than that there is nothing. */
  async list<Entry>(level: Level, path: string, body?: object): Promise<Entry[]> {
    return replyList(await orNone(this.ask<Entry[]>(level, path, body)));
  }

  /** Has something done and answers with its result; a refusal fails like a call that got no answer. */
  async perform<Data>(level: Level, path: string, body?: object): Promise<Data | undefined> {
    return accepted(await this.call<ServiceReply<Data> | null>(level, path, body, 'change'));
  }

  /** Sends a file with the texts that belong to it. */
  upload<Reply>(path: string, file: Blob, fileName: string, texts: Record<string, string>): Promise<Reply> {
    const form = new FormData();
    // Whoever reads it as it comes has to know first whose it is.
    for (const [name, text] of Object.entries(texts)) form.append(name, text);
    form.append('upload', file, fileName);
    return this.call('user', path, form, 'large');
  }

  /** The text behind an address that came with a token of its own. */
  async read(address: string, token: string | undefined): Promise<string> {
    const { ok, text } = await answerTo(address, { headers: bearer(token) }, 'read');
    if (!ok) throw refusal(readJson(text));
    return text;
  }

  /** Another call may have brought a new token while this one was under way. */
  private hasOther(token: string | null | undefined, level: Level): boolean {
    const now = this.connection.token(level);
    return !!now && now !== token;
  }
}

/** The result of a reply in the usual envelope; fails when the back end has refused. */
export function accepted<Data>(reply: ServiceReply<Data> | null): Data | undefined {
  if (reply?.status === 'SUCCESS') return reply.data;
  // Who gives neither a status nor a word has judged nothing.
  if (reply?.status == null && !messageOf(reply)) throw new Unanswered();
  throw refusal(reply);
}

/**
 * What a patient may have none of. Some services say so by a bare refusal; that proves nothing, so whoever has to know what
 * has gone from a list reads it without this.
 */
export function orNone<Data>(read: Promise<Data>): Promise<Data | undefined> {
  return read.catch((failure) => {
    if (failure instanceof Refusal && failure.isBare) return undefined;
    throw failure;
  });
}

/** A list that an answer leaves out when it is empty. Anything else in its place can't be read. */
export function replyList<Entry>(list: Entry[] | null | undefined): Entry[] {
  if (list != null && !Array.isArray(list)) throw new ServiceFailure();
  return tidyList(list);
}

/** The failure to report for an answer that doesn't bring what was asked. */
export function refusal(reply: unknown): Refusal {
  const message = messageOf(reply);
  const data = (reply as ServiceReply | null | undefined)?.data;
  return new Refusal(message, !message && !Object.keys(data ?? {}).length);
}

function messageOf(reply: unknown) {
  const message = (reply as ServiceReply | null | undefined)?.message;
  return typeof message === 'string' ? message : '';
}
