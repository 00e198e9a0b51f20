/** The envelope of most answers of the back end. */
export interface ServiceReply<Data = unknown> {
  /** "SUCCESS" when the operation was carried out. */
  status: string;
  data?: Data;
  message?: string;
}

/**
 * A call to the back end that brought nothing. Its message is what the back end has to say to the user, if anything. Unless
 * a kind below says more, it is known to have done nothing.
 */
export class ServiceFailure extends Error {}

/** The back end answers only those who are signed in. */
export class TurnedAway extends ServiceFailure {}

/** The hospital has judged what was asked, and refused it; it doesn't always say why. */
export class Refusal extends ServiceFailure {
  /** Nothing else was in the answer. Some services say so that they have none of what was asked for. */
  readonly isBare: boolean;

  constructor(message = '', isBare = false) {
    super(message);
    this.isBare = isBare;
  }
}

/** No answer has come: nobody knows whether what was asked has been done. */
export class Unanswered extends ServiceFailure {}

/** An end after which nothing follows and nothing is said: the user knows it already, or has gone. */
export class Told extends Error {}
