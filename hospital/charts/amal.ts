import { gallbladder } from './amal-gallbladder.ts';
import { heartCheck } from './amal-heart-check.ts';
import { medicine } from './medicines.ts';
import { scans } from './scans.ts';
import { consultation, type VisitStory } from './visit-story.ts';

/** Every three months for three years: days ago, TSH, free T4, haemoglobin, ferritin, vitamin D. */
const CHECKS = [
  [97, 3.1, 14.9, 12.6, 31, 71],
  [188, 4.6, 13.2, 12.2, 24, 58],
  [281, 3.4, 14.1, 12.4, 27, 62],
  [372, 2.8, 15.3, 12.1, 22, 66],
  [463, 3.9, 13.8, 11.9, 17, 49],
  [556, 5.2, 12.4, 11.6, 12, 41],
  [648, 4.4, 13.1, 11.3, '9.5', 38],
  [739, 6.3, 11.8, 10.9, 8, 33],
  [832, 7.7, 11.2, 10.7, 7, 29],
  [924, 9.8, 10.1, 10.8, 9, 27],
] as const;

const thyroidCheck = ([daysAgo, TSH, FT4, HB, FER, VITD]: (typeof CHECKS)[number]): VisitStory => ({
  daysAgo,
  time: '08:30',
  doctor: 'R112',
  reports: [
    { title: 'Thyroid profile', recordType: 'LBIN', values: { TSH, FT4 } },
    { title: 'Blood count and iron', recordType: 'LBIN', values: { HB, MCV: 84, PLT: 262, FER } },
    { title: 'Vitamin D', recordType: 'LBIN', values: { VITD } },
  ],
  medicines: [
    medicine('Levothyroxine 50 microgram tablet', 'Oral', '1 tablet', 'ONCE DAILY', 91 - daysAgo, '07:00-1'),
    medicine('Iron (ferrous sulfate) 200 mg tablet', 'Oral', '1 tablet', '2 X DAILY', 60 - daysAgo, '09:00-1;17:00-1'),
  ],
  feedback: daysAgo > 300 ? null : [5, 'No waiting at all.'],
});

const visits: VisitStory[] = [
  {
    daysAgo: 6,
    time: '09:30',
    doctor: 'R112',
    reports: [
      {
        title: 'Thyroid profile',
        recordType: 'LBIN',
        values: { TSH: [4.3, 'Taken before the morning tablet'], FT4: 12.6 },
      },
      { title: 'Blood count and iron', recordType: 'LBIN', values: { HB: 12.9, MCV: 86, PLT: 255, BAS: 0, FER: 38 } },
      {
        title: 'Urine test',
        recordType: 'LBIN',
        values: {},
        findings: {
          'Urine strip': 'Leucocytes: negative\nNitrite: negative\nProtein: negative\nGlucose: negative',
          'Urine culture': '<b>No growth</b> after 48 hours.',
        },
      },
      consultation(
        'Tired in the afternoons for some weeks. Sleeps well. No palpitations, weight steady.',
        'Pulse 72, blood pressure 118/74. Thyroid not enlarged, no tremor.',
        'Levothyroxine from 50 to 75 micrograms. New blood test in six weeks.',
      ),
    ],
    medicines: [
      medicine('Levothyroxine 75 microgram tablet', 'Oral', '1 tablet', 'ONCE DAILY', 84, '07:00-1'),
      medicine('Vitamin D3 10 000 IU capsule', 'Oral', '1 capsule', 'ONCE WEEKLY', 50, 'Every Friday, with a meal'),
    ],
    advice:
      'Take levothyroxine with water half an hour before breakfast. Leave four hours between it and iron or calcium.',
  },
  {
    daysAgo: 13,
    time: '11:00',
    doctor: 'R106',
    reports: [
      {
        title: 'X-ray of the right shoulder',
        recordType: 'RDIN',
        authorizedBy: 'Dr. Miriam Stein, radiology',
        format: 'PLAIN',
        pictures: [scans.shoulder],
        text: [
          [
            { heading: 'Findings' },
            'Normal position of the joint. No fracture. A calcium deposit of 6 mm in the supraspinatus tendon.',
            { heading: 'Conclusion' },
            'Calcific tendinitis of the right shoulder.',
          ],
        ],
      },
      consultation(
        'Pain in the right shoulder for three weeks, worse at night and when reaching up.',
        'Painful arc between 60 and 120 degrees. Strength normal.',
        'Anti-inflammatory tablets for two weeks, a gel for the joint, physiotherapy. Injection if it does not settle.',
      ),
    ],
    medicines: [
      medicine('Naproxen 250 mg tablet', 'Oral', '1 tablet', '3 X DAILY', 0, '08:00-1;14:00-1;20:00-1'),
      medicine('Omeprazole 20 mg capsule', 'Oral', '1 capsule', 'ONCE DAILY', 0, '07:30-1'),
      medicine(
        'Diclofenac 1 % gel',
        'On the skin',
        '2 g',
        'SIX HOURLY',
        8,
        'A strip as long as a finger on the shoulder',
      ),
      medicine('Tramadol 50 mg capsule', 'Oral', '1 capsule', '2 X DAILY', 8, '08:00-1;20:00-1', { cancelled: 'Y' }),
    ],
    feedback: [4, 'Dr. Darwish explained the X-ray very well. The car park was full.'],
  },
  {
    daysAgo: 48,
    time: '16:30',
    doctor: 'R104',
    reports: [
      {
        title: 'Skin examination',
        recordType: 'CLNT',
        pictures: [scans.skin],
        context: [
          { label: 'Examined on', value: new Date(Date.now() - 48 * 86_400_000).toISOString(), type: 'date' },
          { label: 'Part of the body', value: 'Inside of the left elbow' },
        ],
        data: [
          { label: 'Diagnosis', value: 'Atopic eczema, moderate' },
          { label: 'Size', value: '7 x 4 cm' },
          { label: 'Itching (0 to 10)', value: 6 },
        ],
        meta: [{ label: 'Next examination', value: 'If it is not better after three weeks' }],
      },
    ],
    medicines: [
      medicine('Mometasone 0.1 % cream', 'On the skin', '', 'ONCE DAILY', -34, 'A thin layer at night, for two weeks'),
      medicine(
        'Emollient cream',
        'On the skin',
        '',
        'AS OFTEN AS NEEDED',
        120,
        'After each shower and whenever the skin is dry',
      ),
    ],
  },
  heartCheck,
  { daysAgo: 240, time: '10:00', doctor: 'R111', feedback: null },
  gallbladder,
];

export const amal = [...visits, ...CHECKS.map(thyroidCheck)];
