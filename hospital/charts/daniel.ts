import { inDays, timeNow } from '../dates.ts';
import { medicine } from './medicines.ts';
import { scans } from './scans.ts';
import { consultation, type VisitStory } from './visit-story.ts';

/** Days ago, HbA1c, fasting glucose, cholesterol, LDL, creatinine, eGFR. */
const CHECKS = [
  [33, 7.1, 7.4, 4.1, 2.2, 101, 68],
  [124, 7.6, 8.3, 4.3, 2.4, 98, 71],
  [216, 8.2, 9.1, 5.2, 3.3, 99, 70],
  [309, 8.9, 10.4, 5.9, 3.9, 96, 73],
] as const;

const diabetesCheck = ([daysAgo, A1C, GLU, CHOL, LDL, CREA, EGFR]: (typeof CHECKS)[number]): VisitStory => ({
  daysAgo,
  time: '08:00',
  doctor: 'R113',
  reports: [
    { title: 'Diabetes check', recordType: 'LBIN', values: { A1C, GLU } },
    { title: 'Blood fats and kidneys', recordType: 'LBIN', values: { CHOL, LDL, HDL: 1.1, CREA, EGFR, K: 4.4 } },
  ],
  medicines: [
    medicine('Metformin 1000 mg tablet', 'Oral', '1 tablet', '2 X DAILY', 92 - daysAgo, '08:00-1;19:00-1'),
    medicine('Atorvastatin 20 mg tablet', 'Oral', '1 tablet', 'ONCE DAILY', 92 - daysAgo, '21:00-1'),
    medicine('Amlodipine 5 mg tablet', 'Oral', '1 tablet', 'ONCE DAILY', 92 - daysAgo, '08:00-1'),
  ],
});

/** Diabetes, high blood pressure and a worn knee, for which he is at the hospital right now. */
export const daniel: VisitStory[] = [
  { daysAgo: 0, time: timeNow(), doctor: 'R107', visit: { encounterId: 'V52077' } },
  {
    daysAgo: 19,
    time: '14:00',
    doctor: 'R106',
    reports: [
      {
        title: 'X-ray of the left knee',
        recordType: 'RDIN',
        authorizedBy: 'Dr. Miriam Stein, radiology',
        format: 'PDF',
        pictures: [scans.knee],
        text: [
          [
            { heading: 'Findings' },
            'Narrowed joint space on the inner side, small bony spurs. No fracture.',
            { heading: 'Conclusion' },
            'Moderate osteoarthritis of the left knee.',
          ],
        ],
      },
      consultation(
        'Pain in the left knee on stairs for two years, now also after walking for half an hour.',
        'Slight swelling. Bends to 110 degrees.',
        'Physiotherapy, weight, a walking stick on bad days. See Dr. Rossi about an injection. We plan an operation in spring if it does not help.',
      ),
    ],
    medicines: [
      medicine('Paracetamol 1 g tablet', 'Oral', '1 tablet', '3 X DAILY', 11, '08:00-1;14:00-1;20:00-1'),
      medicine('Ibuprofen 400 mg tablet', 'Oral', '1 tablet', '2 X DAILY', 11, '08:00-1;20:00-1', {
        onHoldDate: inDays(-17, '00:00:00'),
      }),
    ],
    advice: 'No ibuprofen until your kidneys have been checked again. Paracetamol is safe for you.',
  },
  ...CHECKS.map(diabetesCheck),
];
