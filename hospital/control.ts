import type { HttpBindings } from '@hono/node-server';
import type { Context, Next } from 'hono';
import { readBody } from './body.ts';

export interface RecordedCall {
  method: string;
  /** Without the leading "/": "api/security/signin". */
  path: string;
  /** Names in lower case. */
  headers: Record<string, string>;
  /** Parsed JSON, the fields of an upload, any other text as it came; undefined when nothing was sent. */
  body: unknown;
}

type Interruption = (
  call: RecordedCall,
  c: Context<{ Bindings: HttpBindings }>,
  carryOut: Next,
) => Promise<Response | undefined>;

/**
 * Lets a test see what arrived and decide what goes back. An operation is named by the end or any whole part of its
 * path: "signin", "visits/list", "static/tos". The latest instruction for a request counts.
 */
export class Control {
  private readonly recorded: RecordedCall[] = [];
  private interruptions: { operation: string; interrupt: Interruption }[] = [];

  /** The requests that arrived so far, oldest first. */
  calls(operation = '') {
    return this.recorded.filter((call) => isAbout(call.path, operation));
  }

  /** Answers with this value as JSON (or with this very `Response`) instead of the hospital's own answer. */
  reply(operation: string, answer: unknown) {
    this.interrupt(operation, async (call) => {
      const value = typeof answer === 'function' ? await answer(call) : answer;
      return value instanceof Response ? value.clone() : Response.json(value);
    });
  }

  fail(operation: string, status = 500, body: unknown = {}) {
    this.interrupt(operation, async () => Response.json(body, { status }));
  }

  /** Fails the next request; the ones after it are answered as usual. */
  failOnce(operation: string, status = 500, body: unknown = {}) {
    const once = this.interrupt(operation, async () => {
      this.end(once);
      return Response.json(body, { status });
    });
  }

  /** Drops the connection without an answer. The browser may try again by itself. */
  disconnect(operation: string) {
    this.interrupt(operation, async (_call, c) => {
      c.env.incoming.socket.destroy();
      return new Response();
    });
  }

  /** Carries requests out, but their answer gets lost: what comes is this or, as from a tired gateway, nothing to read. */
  spoil(operation: string, answer = new Response('<h1>504 Gateway Time-out</h1>', { status: 504 })) {
    this.interrupt(operation, async (_call, c, carryOut) => {
      await carryOut();
      c.res = answer.clone();
      return c.res;
    });
  }

  /** Keeps requests waiting until the returned function is called; then they are answered as usual. */
  hold(operation: string) {
    const { promise, resolve } = Promise.withResolvers<void>();
    const held = this.interrupt(operation, async () => void (await promise));
    return () => {
      this.end(held);
      resolve();
    };
  }

  /** The hospital answers by itself again. Requests that are held go on waiting for their release. */
  restore(operation?: string) {
    this.interruptions = this.interruptions.filter((entry) => operation !== undefined && entry.operation !== operation);
  }

  readonly middleware = async (c: Context<{ Bindings: HttpBindings }>, next: Next) => {
    const call: RecordedCall = {
      method: c.req.method,
      path: c.req.path.slice(1),
      headers: c.req.header(),
      body: await readBody(c),
    };
    this.recorded.push(call);
    for (const { operation, interrupt } of this.interruptions.toReversed()) {
      const answer = isAbout(call.path, operation) && (await interrupt(call, c, next));
      if (answer) return answer;
    }
    await next();
  };

  private interrupt(operation: string, interrupt: Interruption) {
    const entry = { operation, interrupt };
    this.interruptions.push(entry);
    return entry;
  }

  private end(interruption: object) {
    this.interruptions = this.interruptions.filter((entry) => entry !== interruption);
  }
}

const isAbout = (path: string, operation: string) => !operation || `/${path}/`.includes(`/${operation}/`);
