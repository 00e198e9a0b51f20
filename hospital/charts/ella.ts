import { inDays } from '../dates.ts';
import { medicine } from './medicines.ts';
import type { VisitStory } from './visit-story.ts';

/** At the hospital since the day before yesterday: her appendix had to come out. */
export const ella: VisitStory[] = [
  {
    daysAgo: 2,
    time: '21:40',
    doctor: 'R220#Dr. Stefan Weiss',
    visit: {
      patientClass: 'IP',
      admitPractitionerId: 'R113#Dr. Grace Okafor',
      dischargeDate: null,
      expectedDischargeDate: inDays(1, '11:00').replace('T', ' '),
      location: 'Surgery, second floor',
      assignedRoom: '208',
      assignedBed: 'B',
    },
    reports: [
      {
        title: 'Blood tests on admission',
        recordType: 'LBIN',
        values: { WBC: 15.8, NEU: 12.9, HB: 13.1, CRP: 62, PH: 7.38, BE: '-.5', LAC: '.9', K: 4.1, CREA: 55 },
        findings: { 'Pregnancy test': 'Negative' },
      },
      {
        title: 'Operation report',
        recordType: 'CLNT',
        later: 1,
        format: 'HTML',
        text: [
          [
            { heading: 'Operation' },
            'Removal of the appendix through three small cuts, in general anaesthesia. It took 40 minutes.',
            { heading: 'Course' },
            'The appendix was inflamed but not burst. No complications.',
          ],
        ],
      },
      {
        title: 'Blood tests after the operation',
        recordType: 'LBIN',
        later: 1,
        values: { WBC: 11.4, NEU: 8.1, HB: 12.7, CRP: 55 },
      },
    ],
    medicines: [
      medicine('Cefuroxime 1.5 g', 'Into the vein', '1.5 g', 'EVERY 8 HOURS', 1, '06:00-1;14:00-1;22:00-1'),
      medicine('Metronidazole 500 mg', 'Into the vein', '500 mg', 'EVERY 8 HOURS', 1, '06:00-1;14:00-1;22:00-1'),
      medicine('Paracetamol 1 g tablet', 'Oral', '1 tablet', 'SIX HOURLY', 6, '06:00-1;12:00-1;18:00-1;23:59-1'),
      medicine('Ondansetron 4 mg', 'Into the vein', '4 mg', 'WHEN NEEDED', -1, 'For sickness after the operation'),
    ],
  },
  { daysAgo: 265, time: '12:00', doctor: 'R113', reports: [], feedback: [3, 'Waited for forty minutes.'] },
];
