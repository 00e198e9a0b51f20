import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Unanswered } from '../../records/service';

/**
 * Whose word a call carries, and to which service: the app's own or also the signed-in user's at the back end,
 * the user's at the clinical repository, nobody's at the schedule service.
 */
export type Level = 'entity' | 'user' | 'repository' | 'open';

/** How long people wait for an answer, in milliseconds. What is large takes its time on a slow line. */
const PATIENCE = { read: 30_000, change: 60_000, large: 5 * 60_000 };

export type CallKind = keyof typeof PATIENCE;

interface Answer {
  ok: boolean;
  /** By HTTP: 401 turns the caller's token away. */
  status: number;
  text: string;
}

/** Sends a call and brings the answer as it came, whatever it says. */
@Injectable({ providedIn: 'root' })
export class Connection {
  private readonly resource = inject(Resource);

  post(level: Level, path: string, body: object | undefined, kind: CallKind): Promise<Answer> {
    const { base, headers } = this.access(level);
    if (body instanceof FormData) return answerTo(base + path, { method: 'POST', headers, body }, kind);
    const type = { 'Content-Type': 'application/json' };
    const text = body ? JSON.stringify(body) : '';
    return answerTo(base + path, { method: 'POST', headers: { ...headers, ...type }, body: text }, kind);
  }

  /** What proves at this level who the user is; nothing where nobody asks. */
  token(level: Level): string | null | undefined {
    const { usr_token, repositoryAccess } = this.resource;
    return { entity: null, user: usr_token, repository: repositoryAccess?.token, open: null }[level];
  }

  private access(level: Level): { base: string; headers: Record<string, string> } {
    const { api_url, entity_token, repositoryAccess, repoUrl } = this.resource;
    switch (level) {
      case 'entity':
        return { base: api_url, headers: { 'diVur-Token': entity_token } };
      case 'user':
        return { base: api_url, headers: { 'diVur-Token': entity_token, ...bearer(this.token(level)) } };
      case 'repository':
        return { base: repositoryAccess?.url ?? '', headers: bearer(this.token(level)) };
      case 'open':
        return { base: repoUrl ?? '', headers: {} };
    }
  }
}

export const bearer = (token: string | null | undefined) => ({ Authorization: `Bearer ${token ?? ''}` });

/** Fails with `Unanswered` unless the whole answer comes in time. */
export async function answerTo(address: string, request: RequestInit, kind: CallKind): Promise<Answer> {
  const end = new AbortController();
  const timer = setTimeout(() => end.abort(), PATIENCE[kind]);
  // Phones send what changes something by themselves, and go on waiting.
  const silence = new Promise<never>((_resolve, reject) => end.signal.addEventListener('abort', reject));
  const read = async () => {
    // Whether anybody answers at all, a phone's web view can only tell by itself.
    const { CapacitorWebFetch = fetch } = window as { CapacitorWebFetch?: typeof fetch };
    const ask = request.mode === 'no-cors' ? CapacitorWebFetch : fetch;
    const answer = await ask(address, { ...request, signal: end.signal });
    return { ok: answer.ok, status: answer.status, text: await answer.text() };
  };
  try {
    return await Promise.race([read(), silence]);
  } catch {
    throw new Unanswered();
  } finally {
    clearTimeout(timer);
  }
}
