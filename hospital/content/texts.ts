import type { LocalizedName } from '../../src/records/content.ts';

/** One text in both languages of the group. */
export const named = (en: string, ar: string): LocalizedName[] => [
  { locale: 'en', name: en },
  { locale: 'ar', name: ar },
];
