/** The envelope of most answers of the back end. */
export interface ServiceReply<Data = unknown> {
  /** "SUCCESS" when the operation was carried out. */
  status: string;
  data?: Data;
  message?: string;
}

/** A call to the back end that brought nothing: no answer, an error answer, an unreadable or a refusing one. */
export class ServiceFailure extends Error {
  /**
   * @param message what the back end has to say to the user; empty if nothing.
   * @param needsSignIn the back end answers only those who are signed in.
   */
  constructor(
    message = '',
    readonly needsSignIn = false,
  ) {
    super(message);
  }
}
