/** The envelope of most answers of the back end. */
export interface ServiceReply<Data = unknown> {
  /** "SUCCESS" when the operation was carried out. */
  status: string;
  data?: Data;
  message?: string;
}

/** A call to the back end that brought nothing: no answer, an error answer, an unreadable or a refusing one. */
export class ServiceFailure extends Error {
  /** The back end answers only those who are signed in. */
  readonly needsSignIn: boolean;

  /** Who asked was turned away, not what they asked. */
  readonly isUnauthorized: boolean;

  /** @param message what the back end has to say to the user; empty if nothing. */
  constructor(message = '', needsSignIn = false, isUnauthorized = needsSignIn) {
    super(message);
    this.needsSignIn = needsSignIn;
    this.isUnauthorized = isUnauthorized;
  }
}

export const needsSignIn = (reason: unknown) => reason instanceof ServiceFailure && reason.needsSignIn;

/** No answer has come: nobody knows whether what was asked has been done. */
export class Unanswered extends ServiceFailure {}

/** An end after which nothing follows and nothing is said: the user knows it already, or has gone. */
export class Told extends Error {}
