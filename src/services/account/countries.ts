export interface Country {
  name: string;
  /** Two small letters, as in "ae". */
  iso: string;
  /** Without "+". */
  dialCode: string;
}

/** Every country with phone numbers of its own, by its name in the given language. */
export async function listCountries(locale = 'en'): Promise<Country[]> {
  const { getCountries, getCountryCallingCode } = await import('libphonenumber-js/max');
  const names = new Intl.DisplayNames(locale, { type: 'region' });
  return getCountries()
    .map((code) => ({
      name: names.of(code)!,
      iso: code.toLowerCase(),
      dialCode: getCountryCallingCode(code) as string,
    }))
    .sort((one, other) => one.name.localeCompare(other.name, locale));
}
