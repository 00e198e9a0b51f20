/** What machines write where they have nothing. */
const NOTHING = /^(?:null|undefined|nan|invalid date|0000-00-00.*|0001-01-01.*)$/i;

/** A value as the hospital wrote it, for whatever can't be read. */
export function writtenText(value: unknown): string {
  const text = typeof value === 'string' || typeof value === 'number' ? String(value).trim() : '';
  return NOTHING.test(text) ? '' : text;
}
