import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { ServiceFailure, type ServiceReply, Unanswered } from '../../records/service';
import { tidyList } from '../../values/tidy-list';
import { Session } from './session';

/**
 * Whose word a call carries, and to which service: the app's own or also the signed-in user's at the back end,
 * the user's at the clinical repository, nobody's at the schedule service.
 */
export type Level = 'entity' | 'user' | 'repository' | 'open';

/** Every call to the hospital group's services. Each ends in a reply or a `ServiceFailure`. */
@Injectable({ providedIn: 'root' })
export class BackEnd {
  private readonly resource = inject(Resource);
  private readonly session = inject(Session);

  /** The reply as it came, whatever its status. */
  async call<Reply>(level: Level, path: string, body?: object): Promise<Reply> {
    return this.send(level, path, body ? JSON.stringify(body) : '', { 'Content-Type': 'application/json' });
  }

  /** Has something done and answers with its result; a refusal fails like a call that got no answer. */
  async perform<Data>(level: Level, path: string, body?: object): Promise<Data | undefined> {
    return accepted(await this.call<ServiceReply<Data> | null>(level, path, body));
  }

  /** Sends a file with the texts that belong to it. */
  upload<Reply>(path: string, file: Blob, fileName: string, texts: Record<string, string>): Promise<Reply> {
    const form = new FormData();
    form.append('upload', file, fileName);
    for (const [name, text] of Object.entries(texts)) form.append(name, text);
    return this.send('user', path, form);
  }

  /** The text behind an address that came with a token of its own. */
  async read(address: string, token: string | undefined): Promise<string> {
    const answer = await fetch(address, { headers: { Authorization: `Bearer ${token ?? ''}` } }).catch(() => undefined);
    const text = await answer?.text().catch(() => undefined);
    if (!answer || text === undefined) throw new Unanswered();
    if (!answer.ok) throw refusal(readJson(text));
    return text;
  }

  private access(level: Level): { base: string; headers: Record<string, string> } {
    const { api_url, entity_token, usr_token, repositoryAccess, repoUrl } = this.resource;
    const bearer = (token?: string | null) => ({ Authorization: `Bearer ${token ?? ''}` });
    switch (level) {
      case 'entity':
        return { base: api_url, headers: { 'diVur-Token': entity_token } };
      case 'user':
        return { base: api_url, headers: { 'diVur-Token': entity_token, ...bearer(usr_token) } };
      case 'repository':
        return { base: repositoryAccess?.url ?? '', headers: bearer(repositoryAccess?.token) };
      case 'open':
        return { base: repoUrl ?? '', headers: {} };
    }
  }

  private async send<Reply>(level: Level, path: string, body: BodyInit, type = {}): Promise<Reply> {
    const { base, headers } = this.access(level);
    const { usr_token } = this.resource;
    const samePerson = this.session.watch();
    const answer = await fetch(base + path, { method: 'POST', headers: { ...headers, ...type }, body }).catch(
      () => undefined,
    );
    // A new PIN brings a new token, and what was on its way with the old one is turned away.
    const isOutdated = answer?.status === 401 && usr_token !== this.resource.usr_token && samePerson();
    if (isOutdated) return this.send(level, path, body, type);
    const text = await answer?.text().catch(() => undefined);
    if (!answer || text === undefined) throw new Unanswered();
    const reply = readJson(text);
    if (!answer.ok || reply === undefined) throw refusal(reply, answer.status);
    return reply as Reply;
  }
}

/** The result of a reply in the usual envelope; fails when the back end has refused. */
export function accepted<Data>(reply: ServiceReply<Data> | null): Data | undefined {
  if (reply?.status !== 'SUCCESS') throw refusal(reply);
  return reply.data;
}

/** A list that an answer leaves out when it is empty. Anything else in its place can't be read. */
export function replyList<Entry>(list: Entry[] | null | undefined): Entry[] {
  if (list != null && !Array.isArray(list)) throw new ServiceFailure();
  return tidyList(list);
}

/** The failure to report for an answer that doesn't bring what was asked. */
export const refusal = (reply: unknown, httpStatus?: number) =>
  new ServiceFailure(messageOf(reply), httpStatus === 401);

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}

function messageOf(reply: unknown) {
  const message = (reply as ServiceReply | null | undefined)?.message;
  return typeof message === 'string' ? message : '';
}
