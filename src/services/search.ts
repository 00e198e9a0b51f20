/** Letters that look alike and stand on different keyboards. */
const ALIKE: Record<string, string> = { ى: 'ي', ی: 'ي', ک: 'ك', ة: 'ه' };

/** Plain forms of texts: a list of hundreds is searched again with each letter typed. */
const plainForms = new Map<string, string>();

/**
 * Whether the text holds what somebody is looking for. Case and marks don't matter, nor does a blank at the end;
 * one in front asks for the beginning of a word.
 */
export function found(text: string, query: string): boolean {
  return ` ${plain(text)}`.includes(plain(query.trimEnd()));
}

function plain(text: string): string {
  let form = plainForms.get(text);
  if (form === undefined) {
    form = text
      .normalize('NFD')
      .replace(/\p{M}/gu, '')
      .replace(/[ىیکة]/g, (letter) => ALIKE[letter])
      .toLowerCase();
    plainForms.set(text, form);
  }
  return form;
}
