import { randomInt } from 'node:crypto';

/** Stands in for the text messages: a code "arrives" where the tester reads along. */
export class OneTimeCodes {
  private readonly codes = new Map<string, string>();
  private readonly log: (line: string) => void;

  constructor(log: (line: string) => void) {
    this.log = log;
  }

  send(countryCode: string, mobile: string) {
    const code = String(randomInt(100_000, 1_000_000));
    this.codes.set(countryCode + mobile, code);
    this.log(`Text message to +${countryCode} ${mobile}: your code is ${code}`);
  }

  /** The code sent last to this number and not used yet. */
  read(countryCode: string, mobile: string) {
    return this.codes.get(countryCode + mobile);
  }

  /** A code is good once. */
  use(countryCode: string, mobile: string, code: string | undefined) {
    if (!code || this.read(countryCode, mobile) !== code) return false;
    return this.codes.delete(countryCode + mobile);
  }
}
