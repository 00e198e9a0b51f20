interface Change {
  /** Where in the value, like "/alerts/7"; "/" is all of it. */
  path: string;
  data: unknown;
}

/** The value after a change, which replaces what was there or, when merged, only the parts that it names. */
export function changedValue(value: unknown, { path, data }: Change, isMerged = false): unknown {
  if (!isMerged) return replaced(value, path.split('/').filter(Boolean), data);
  return Object.entries(data ?? {}).reduce(
    (merged, [key, part]) => changedValue(merged, { path: `${path}/${key}`, data: part }),
    value,
  );
}

/** Nothing in place of a part removes it. */
function replaced(value: unknown, [key, ...rest]: string[], data: unknown): unknown {
  if (key === undefined) return data;
  const { [key]: old, ...others } = Object(value) as Record<string, unknown>;
  const part = replaced(old, rest, data);
  return part === null ? others : { ...others, [key]: part };
}
