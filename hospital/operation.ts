import type { ServiceReply } from '../src/records/service.ts';
import type { Account } from './accounts.ts';
import type { State } from './state.ts';

/** One request of the app, as an operation gets to see it. */
export interface Call<Body = unknown> {
  /** The JSON sent, or the fields of an upload with its file in `upload`. */
  body: Body;
  /** Whose token came with the request. Reading it when there is none refuses the request. */
  readonly account: Account;
  /** The hospital's own address as the caller knows it, "/" at the end. */
  base: string;
}

/** What it returns is sent as JSON; `{{BASE}}` in its texts becomes the hospital's own address. */
export type Operation = { run(call: Call, state: State): unknown }['run'];

/** Operations by name, as they stand at the end of the address. */
export type Operations = Record<string, Operation>;

/** Thrown by an operation to refuse a request with a text for the user. */
export class Refusal extends Error {
  readonly status: 400 | 401 | 403 | 404 | 409;

  constructor(message: string, status: Refusal['status'] = 400) {
    super(message);
    this.status = status;
  }
}

export const success = <Data>(data?: Data): ServiceReply<Data> => ({ status: 'SUCCESS', data, message: '' });

/** The other way to refuse: an answer that arrived well, but whose status isn't "SUCCESS". */
export const failure = (message: string): ServiceReply => ({ status: 'FAILURE', message });
