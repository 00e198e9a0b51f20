/** Where a browser sees a tag begin, and the whole tag with its name where there is one. */
const SIGN = /<(?=[/a-z])(?:\/?([a-z][^\s/<>]*)(?=[\s/>])(?:"[^"]*"|'[^']*'|[^<>"'])*>)?/gi;

/**
 * Keeps the "<" of "<LOD" and "Potassium <lower limit", which a browser would take for tags and drop with all that
 * follows. A tag is what HTML knows, or what is closed somewhere, as in formulas and in texts from a word processor.
 */
export function keepLooseSigns(html: string): string {
  const closed = new Set(Array.from(html.matchAll(/<\/([^\s<>]+)/g), ([, name]) => name.toLowerCase()));
  const isTag = (name: string) => closed.has(name.toLowerCase()) || isKnown(name);
  return html.replace(SIGN, (found, name?: string) =>
    name && (isTag(name) || found.endsWith('/>')) ? found : `&lt;${found.slice(1)}`,
  );
}

const isKnown = (name: string) =>
  /^[a-z]+\d?$/i.test(name) && !(document.createElement(name) instanceof HTMLUnknownElement);
