import type { UpdateInfo } from '../../src/records/person.ts';

/** What the notice of a newer app tells. */
export const sampleUpdates: UpdateInfo[] = [
  {
    published: '2026-12-01',
    appversion: '1.1.0',
    link: '{{BASE}}static/promo.html',
    updates: {
      enhancements: [
        { synopsis: 'Easier booking. ', details: 'Free times of ten days at one glance.' },
        { synopsis: 'Larger text. ', details: 'The app follows the text size of your phone.' },
      ],
      bugs: [{ synopsis: 'Reports. ', details: 'Long reports open completely again.' }],
    },
  },
];
