/** The entries that share a key, group by group, in the order in which the groups and entries first occur. */
export function groupBy<Entry>(entries: Entry[], keyOf: (entry: Entry) => unknown): Entry[][] {
  const groups = new Map<string, Entry[]>();
  for (const entry of entries) {
    const key = JSON.stringify(keyOf(entry));
    const group = groups.get(key);
    if (group) group.push(entry);
    else groups.set(key, [entry]);
  }
  return [...groups.values()];
}
