const TITLES = ['Mr.', 'Mrs.', 'MR.', 'MRS.', 'Dr.', 'Jr.', 'Ms.', 'Mast.'];

/** The letters that stand in for a missing photo: of the first two words, titles passed over. */
export function initials(name: string | null | undefined): string {
  const text = String(name ?? '').trim();
  const blank = text.indexOf(' ');
  if (blank < 0) return firstLetter(text);
  if (TITLES.includes(text.slice(0, blank))) return initials(text.slice(blank + 1));
  return firstLetter(text) + firstLetter(text.slice(blank + 1));
}

function firstLetter(text: string) {
  const [letter = ''] = text;
  return letter.toUpperCase();
}
