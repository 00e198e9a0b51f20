import { inject, Injectable } from '@angular/core';
import type { CountryCode } from 'libphonenumber-js/max';
import { Resource } from '../../pages/resource/resource';

/** Whether the text is a number of this country ("ae"), by the country's own numbering plan. */
export async function isValidNumber(text: string, region: string): Promise<boolean> {
  // The numbering plans of the world are large: they load when a number is first checked.
  const { getCountryCallingCode, parsePhoneNumberFromString } = await import('libphonenumber-js/max');
  const country = region.toUpperCase() as CountryCode;
  const number = parsePhoneNumberFromString(text, country);
  return !!number?.isValid() && number.countryCallingCode === getCountryCallingCode(country);
}

/** A number as the back end takes it: one "+" or "0" in front is only a way of writing it. */
export function withoutPrefix(typed: string): string {
  return typed.replace(/^[+0]/, '');
}

/** What every field for a mobile number does with what was typed into it. */
@Injectable({ providedIn: 'root' })
export class MobileNumber {
  private readonly resource = inject(Resource);

  /** The number as the back end takes it; nothing, and the user is told, if the chosen country has no such number. */
  async check(typed: string): Promise<string | undefined> {
    const number = withoutPrefix(typed);
    if (await isValidNumber(number, this.resource.default_isd_name)) return number;
    this.resource.showError(this.resource.labels.msg_valid_num);
    return undefined;
  }
}
