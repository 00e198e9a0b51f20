/** Letters that look alike and stand on different keyboards. */
const ALIKE: Record<string, string> = { ى: 'ي', ی: 'ي', ک: 'ك', ة: 'ه' };

/** Texts in their plain form: a list of hundreds is searched again with each letter typed. */
const plainForms = new Map<string, string>();

/**
 * Whether the text holds what somebody is looking for. Case and marks don't matter, nor does a blank at the end;
 * one in front asks for the beginning of a word.
 */
export function found(text: string, query: string): boolean {
  return plain(text).includes(plain(query.trimEnd()).slice(1));
}

/** Begins with a blank, as every word does. */
function plain(text: string): string {
  let form = plainForms.get(text);
  if (form === undefined) {
    const letters = text
      .normalize('NFD')
      .replace(/\p{M}/gu, '')
      .replace(/[ىیکة]/g, (letter) => ALIKE[letter]);
    form = ` ${letters.toLowerCase()}`;
    plainForms.set(text, form);
  }
  return form;
}
