import { medicine } from './medicines.ts';
import { scans } from './scans.ts';
import { consultation, type VisitStory } from './visit-story.ts';

/** Palpitations, and all that a heart centre does about them in one morning. */
export const heartCheck: VisitStory = {
  daysAgo: 130,
  time: '08:00',
  doctor: 'R101',
  reports: [
    {
      title: 'Blood tests, heart',
      recordType: 'LBIN',
      values: {
        K: 3.4,
        DDI: '.27',
        CHOL: 5.4,
        LDL: 3.1,
        HDL: 1.6,
        CREA: 61,
        EGFR: 104,
        ESR: 9,
        INR: [1, 'Without medicine'],
      },
      findings: { 'Troponin T': 'Not detected' },
    },
    {
      title: 'Ultrasound of the heart',
      recordType: 'RDIN',
      format: 'PDF',
      text: [
        [
          { heading: 'Why the examination was done' },
          'Palpitations for two months, once or twice a week, for some minutes. No fainting, no chest pain.',
          { heading: 'Measurements' },
          [
            ['Measured', 'Value', 'Normal'],
            ['Left ventricle at rest', '46 mm', '39 to 53 mm'],
            ['Septum', '8 mm', '6 to 9 mm'],
            ['Pumping function (EF)', '63 %', 'above 54 %'],
            ['Left atrium', '33 mm', '27 to 38 mm'],
            ['Aortic root', '29 mm', '24 to 36 mm'],
          ],
        ],
        [
          { heading: 'Valves' },
          'All four valves open and close well. A trace of backflow at the mitral valve, as in many healthy people.',
          { heading: 'Right heart' },
          'Normal size and function. The pressure in the lung vessels is not raised.',
        ],
        [
          { heading: 'Conclusion' },
          'A healthy heart. Nothing that would explain the palpitations.',
          { heading: 'What happens next' },
          'A recording of the heartbeat over 24 hours. The result comes with the next report.',
        ],
      ],
    },
    {
      title: 'Heartbeat over 24 hours',
      recordType: 'RDIN',
      later: 1,
      format: 'WEB',
      text: [
        [
          { heading: 'Result' },
          'Regular rhythm throughout, between 52 and 141 beats a minute. 212 early beats, none of them in a row.',
          [
            ['Time', 'You wrote', 'The heart did'],
            ['10:40', 'Stairs, heart racing', '128 beats, regular'],
            ['15:15', 'Skipped beat', 'One early beat'],
            ['22:30', 'Lying down, thumping', 'Early beats, 74 a minute'],
          ],
          { heading: 'Conclusion' },
          'Harmless early beats. No treatment is needed.',
        ],
      ],
    },
    {
      title: 'X-ray of the chest',
      recordType: 'RDIN',
      authorizedBy: 'Dr. Miriam Stein, radiology',
      format: 'HTML',
      pictures: [scans.chest],
      text: [
        [{ heading: 'Findings' }, 'Heart of normal size. Lungs clear. No fluid.', { heading: 'Conclusion' }, 'Normal.'],
      ],
    },
    consultation(
      'Palpitations for two months, often in the evening. Three to four coffees a day.',
      'Pulse 78 and regular, blood pressure 121/77. Heart sounds normal. Potassium slightly low.',
      'Less coffee, more fruit and vegetables. Potassium for two weeks. Come back if you faint or have chest pain.',
    ),
  ],
  medicines: [
    medicine('Potassium chloride 600 mg tablet', 'Oral', '2 tablets', '2 X DAILY', -116, '08:00-2;20:00-2'),
    medicine('Bisoprolol 1.25 mg tablet', 'Oral', '1 tablet', 'ONCE DAILY', 50, '08:00-1', {
      discontinuedDateTime: '',
    }),
  ],
};
