/** The entries with the smallest key first. Each key is worked out once: reading a date takes its time. */
export const sortedBy = <Entry>(entries: Entry[], keyOf: (entry: Entry) => number): Entry[] =>
  entries
    .map((entry) => ({ entry, key: keyOf(entry) }))
    .sort((one, other) => one.key - other.key)
    .map(({ entry }) => entry);
