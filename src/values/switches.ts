/** Hospitals write their switches as flags, texts or numbers. */
export const isOn = (value: unknown) => ['true', 'Y', '1'].includes(String(value).trim());
