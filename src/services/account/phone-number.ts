import { inject, Injectable } from '@angular/core';
import type { CountryCode } from 'libphonenumber-js/max';
import { Resource } from '../../pages/resource/resource';
import type { Login } from '../../records/person';

/**
 * A number as the back end takes it: its digits without the country's code, however it was typed. Nothing if this country
 * ("ae") has no such number, by its own numbering plan.
 */
export async function nationalNumber(typed: string, region: string): Promise<string | undefined> {
  // The numbering plans of the world are large: they load when a number is first checked.
  const { getCountryCallingCode, parsePhoneNumberFromString } = await import('libphonenumber-js/max');
  const country = region.toUpperCase() as CountryCode;
  const number = parsePhoneNumberFromString(typed, country);
  if (!number?.isValid() || number.countryCallingCode !== getCountryCallingCode(country)) return undefined;
  return number.nationalNumber;
}

/** What every field for a mobile number does with what was typed into it. */
@Injectable({ providedIn: 'root' })
export class MobileNumber {
  private readonly resource = inject(Resource);

  /** What to send for it; nothing, and the user is told, if the chosen country has no such number. */
  async check(typed: string): Promise<Login | undefined> {
    const { default_isd_name, default_isd_code: countryCode, labels } = this.resource;
    const mobile = await nationalNumber(typed, default_isd_name);
    if (mobile) return { mobile, countryCode };
    this.resource.showError(labels.msg_valid_num);
    return undefined;
  }
}
