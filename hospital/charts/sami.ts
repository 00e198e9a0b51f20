import { medicine } from './medicines.ts';
import { consultation, type VisitStory } from './visit-story.ts';

/** A boy of eleven with asthma. */
export const sami: VisitStory[] = [
  {
    daysAgo: 11,
    time: '15:00',
    doctor: 'R114',
    reports: [
      {
        title: 'Allergy tests',
        recordType: 'LBIN',
        values: { IGE: 214, MITE: [18.4, 'Class 4, strong'], CAT: '.2' },
        findings: { 'Lung function': 'Slightly narrowed airways. Normal after the inhaler.' },
      },
      consultation(
        'Coughs at night and when running. Sneezes in the morning.',
        'Fine wheezing on both sides, oxygen 98 %.',
        'A preventive inhaler every day, also on good days. Covers against mites for mattress and pillow.',
      ),
    ],
    medicines: [
      medicine('Fluticasone 50 microgram inhaler', 'Inhaled', '1 puff', '2 X DAILY', 79, '07:30-1;19:30-1'),
      medicine('Salbutamol 100 microgram inhaler', 'Inhaled', '2 puffs', 'WHEN NEEDED', 169, 'At most 8 puffs a day'),
      medicine('Cetirizine 1 mg/ml syrup', 'Oral', '10 ml', 'ONCE DAILY', 3, '20:00-10'),
    ],
    advice: 'Use the inhalers with the spacer. Rinse the mouth after the preventive one.',
  },
  {
    daysAgo: 76,
    time: '10:20',
    doctor: 'R105',
    reports: [
      {
        title: 'Throat swab',
        recordType: 'LBIN',
        values: {},
        findings: { 'Streptococci, rapid test': 'Positive' },
      },
    ],
    medicines: [
      medicine(
        'Amoxicillin 250 mg/5 ml suspension',
        'Oral',
        '10 ml',
        '3 X DAILY X 7 DAYS',
        -69,
        '07:00-10;14:00-10;20:00-10',
      ),
      medicine('Paracetamol 250 mg/5 ml syrup', 'Oral', '10 ml', 'WHEN NEEDED', -73, 'At most four times a day'),
    ],
    feedback: [5, 'He got a sticker.'],
  },
  { daysAgo: 214, time: '09:00', doctor: 'R103', feedback: null },
];
