/** The lists in a record, at any depth, written as the record itself is: `{ visits: [{}] }`. None can be left out. */
export type ListsIn<Data> = {
  [Name in keyof Data as HoldsList<Data[Name]> extends true ? Name : never]-?: Lists<NonNullable<Data[Name]>>;
};

/** Where entries of several kinds stand in one list, a function tells the lists of each. */
export type ListsInEntry<Entry> = ListsIn<Entry> | ((entry: Entry) => ListsIn<Entry>);

type Lists<Data> = Data extends readonly (infer Entry)[] ? [ListsInEntry<Entry>] : ListsIn<Data>;

type HoldsList<Data> = true extends (
  Data extends readonly unknown[] ? true : Data extends object ? HoldsList<Data[keyof Data]> : false
)
  ? true
  : false;

/** Records are untidy: what isn't a list counts as an empty one, and an entry without anything as none. */
export function tidyList<Entry>(value: Entry[] | null | undefined): NonNullable<Entry>[] {
  return Array.isArray(value) ? value.filter((entry) => entry != null) : [];
}

/** The same for records that have lists themselves. */
export function tidyRecords<Entry>(value: Entry[] | null | undefined, lists: ListsInEntry<Entry>): Entry[] {
  const records = tidyList(value).filter(isRecord);
  for (const record of records) tidyLists(record, typeof lists === 'function' ? lists(record) : lists);
  return records;
}

/** Puts a tidy list wherever the record shall have one. */
export function tidyLists<Data>(record: Data, lists: ListsIn<Data>) {
  const [values, inner] = [record, lists] as Record<string, never>[];
  for (const name in inner) {
    const [value, expected] = [values[name], inner[name]] as [never, unknown];
    if (Array.isArray(expected)) values[name] = tidyRecords(value, expected[0]) as never;
    else tidyLists(isRecord(value) ? value : (values[name] = {} as never), expected as never);
  }
}

const isRecord = (value: unknown) => typeof value === 'object' && value !== null;
