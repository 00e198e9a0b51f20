/** What a piece of news is about, in words: the patient, and the day and time or the thing. */
export type About = (string | number | null | undefined)[];

/** Makes the line run as the app does, whatever the names in it. */
const MARKS = { ltr: '\u200e', rtl: '\u200f' };

/** News for somebody who may be on another page by now, with a line that says what it is about. */
export function newsText(news: string, about: About, dir: keyof typeof MARKS): string {
  const parts = about.filter((part) => part && !news.includes(String(part))).map((part) => `\u2068${part}\u2069`);
  return parts.length ? `${news}\n${MARKS[dir]}${parts.join(' · ')}` : news;
}
