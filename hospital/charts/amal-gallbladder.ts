import { inDays } from '../dates.ts';
import { medicine } from './medicines.ts';
import { scans } from './scans.ts';
import type { VisitStory } from './visit-story.ts';

const DAYS_AGO = 431;

/** Three days at the hospital to have the gallbladder taken out. */
export const gallbladder: VisitStory = {
  daysAgo: DAYS_AGO,
  time: '19:20',
  doctor: 'R220#Dr. Stefan Weiss',
  visit: {
    patientClass: 'IP',
    admitPractitionerId: 'R112#Dr. Khalid Saleh',
    dischargeDate: inDays(3 - DAYS_AGO, '11:30').replace('T', ' '),
    expectedDischargeDate: inDays(3 - DAYS_AGO, '12:00').replace('T', ' '),
    location: 'Surgery, second floor',
    assignedRoom: '214',
    assignedBed: 'A',
  },
  reports: [
    {
      title: 'Blood tests on admission',
      recordType: 'LBIN',
      values: { WBC: 13.2, HB: 12.3, CRP: 48, ALT: 72, BIL: 24, LIP: 41, K: 3.9, CREA: 58 },
    },
    {
      title: 'Ultrasound of the abdomen',
      recordType: 'RDIN',
      authorizedBy: 'Dr. Miriam Stein, radiology',
      format: 'HTML',
      pictures: [scans.ultrasound],
      text: [
        [
          { heading: 'Findings' },
          'Two gallstones of 9 and 6 mm. The wall of the gallbladder is thickened to 5 mm. Bile ducts not widened.',
          [
            ['Organ', 'Size', 'Structure', 'Assessment'],
            ['Liver', '14.2 cm', 'Even', 'Normal'],
            ['Spleen', '10.1 cm', 'Even', 'Normal'],
            ['Right kidney', '10.8 cm', 'Even', 'Normal'],
            ['Left kidney', '11.0 cm', 'Even', 'Normal'],
          ],
          { heading: 'Conclusion' },
          'Acute inflammation of the gallbladder with stones.',
        ],
      ],
    },
    {
      title: 'Operation report',
      recordType: 'CLNT',
      later: 1,
      format: 'PLAIN',
      text: [
        [
          { heading: 'Operation' },
          'Removal of the gallbladder through four small cuts, in general anaesthesia. It took 55 minutes.',
          { heading: 'Course' },
          'No complications. Blood loss below 50 ml. The gallbladder was sent to the laboratory.',
        ],
      ],
    },
    {
      title: 'Blood tests after the operation',
      recordType: 'LBIN',
      later: 2,
      values: { WBC: 9.6, HB: 11.8, CRP: 31, ALT: 49, BIL: 14 },
    },
    {
      title: 'Tissue examination',
      recordType: 'LBIN',
      later: 3,
      format: 'ARCHIVED',
      text: [[{ heading: 'Conclusion' }, 'Inflamed gallbladder with stones. No sign of cancer.']],
    },
    {
      title: 'Discharge letter',
      recordType: 'CLNT',
      later: 3,
      format: 'PDF',
      documents: [
        {
          title: 'Eating after gallbladder surgery',
          pages: [
            [
              'Eat small meals and little fat for two weeks. Then try, one after the other, what you like.',
              'Call us if you get a fever, if your skin turns yellow, or if the pain becomes stronger.',
            ],
          ],
        },
      ],
      text: [
        [
          { heading: 'Diagnosis' },
          'Acute inflammation of the gallbladder with stones.',
          { heading: 'What we did' },
          'The gallbladder was removed on the day after admission. You recovered quickly and could eat on the same evening.',
        ],
        [
          { heading: 'Medicines at home' },
          [
            ['Medicine', 'Dose', 'How long'],
            ['Paracetamol 1 g', '3 times a day', '5 days'],
            ['Ibuprofen 400 mg', 'When needed, at most 3 a day', '5 days'],
          ],
          { heading: 'At home' },
          'Shower from tomorrow on. Lift nothing above 5 kg for three weeks. Stitches out after ten days.',
        ],
      ],
    },
  ],
  medicines: [
    medicine('Ceftriaxone 2 g', 'Into the vein', '2 g', 'ONCE DAILY', 2 - DAYS_AGO, '20:00-1'),
    medicine('Paracetamol 1 g', 'Into the vein', '1 g', 'EVERY 8 HOURS', 2 - DAYS_AGO, '06:00-1;14:00-1;22:00-1'),
    medicine('Enoxaparin 40 mg', 'Under the skin', '40 mg', 'ONCE DAILY', 3 - DAYS_AGO, '18:00-1'),
    medicine('Paracetamol 1 g tablet', 'Oral', '1 tablet', '3 X DAILY', 8 - DAYS_AGO, '08:00-1;14:00-1;20:00-1'),
  ],
  feedback: [5, 'The nurses on the second floor were wonderful.'],
};
