/** Records are untidy: what isn't a list counts as an empty one, and an entry without anything as none. */
export function tidyList<Entry>(value: Entry[] | null | undefined): NonNullable<Entry>[] {
  return Array.isArray(value) ? value.filter((entry) => entry != null) : [];
}
