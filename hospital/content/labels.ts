import { LABEL_KEYS } from '../../src/records/labels.ts';

const texts = Object.fromEntries(LABEL_KEYS.map((key) => [key, key]));

export const labels = {
  localization: [
    { locale: 'en', labels: texts },
    { locale: 'ar', labels: texts },
  ],
};
