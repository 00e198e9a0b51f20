/*
 * Makes documents for three patients of two accounts, each with a header and a PDF. The inner
 * function counts the date back from today, leaves the PDF to files.keep, and passes the address
 * it gets to storedDocument. The calls below it supply only the source, patient, category, age,
 * title and text.
 */
import dayjs from 'dayjs';
import { inDays } from './dates.ts';
import { storedDocument, type StoredDocument } from './documents.ts';
import type { Files } from './files.ts';
import { writePdf, type Block } from './pdf.ts';

/** Documents of the families; the rest of their records stands in the charts. */
export function sampleDocuments(files: Files): StoredDocument[] {
  // The last arguments are gathered into the blocks of one page: a string becomes a paragraph, and
  // an array of rows a table whose first row names the columns.
  const document = (
    source: StoredDocument['source'],
    [personId, patientId, patient]: string[],
    category: string,
    daysAgo: number,
    note: string,
    ...text: Block[]
  ) => {
    // A negative number of days leads into the past, and the first ten characters are the date
    // without its time, such as 2024-03-05.
    const reportDate = inDays(-daysAgo, '').slice(0, 10);
    // keep is given a function and not a finished PDF, because writePdf answers with a promise and
    // this code does not wait for it.
    const url = files.keep(() => writePdf({ title: note, about: [patient, reportDate], pages: [text] }));
    // The app sends a date that nobody has changed in its own form.
    const sent = source === 'PAT' && daysAgo < 100 ? dayjs(reportDate).format('DD-MMM-YYYY') : reportDate;
    // The blood tests from 65 days ago are sent as 05-Mar-2024, while the knee MRI from 402 days
    // ago and whatever comes from MED keep the form 2024-03-05.
    const header = { category, note, reportDate: sent, personId, patientId };
    // MED documents get 'Y' at any age, PAT ones only below 100 days. So the PAT documents of 210,
    // 320 and 402 days get 'N'.
    return storedDocument(source, header, url, source === 'MED' || daysAgo < 100 ? 'Y' : 'N');
  };
  // The order is account, patient, name, as document() takes it apart. Amal and Sami share the
  // account PER1.
  const amal = ['PER1', 'U1', 'Amal Karim'];
  const sami = ['PER1', 'U2', 'Sami Karim'];
  const daniel = ['PER2', 'U3', 'Daniel Brooks'];
  return [
    document(
      'MED',
      amal,
      'OTH',
      13,
      'Exercises for your shoulder',
      'Let the arm swing loosely for two minutes.',
      'Walk your fingers up a wall, ten times.',
      'Pull your shoulder blades together and hold for five seconds, ten times.',
    ),
    document('MED', amal, 'LAB', 97, 'Blood tests, copy for your employer', 'Fit for work. No restrictions.'),
    document(
      'MED',
      amal,
      'CLN',
      130,
      'Heart centre: plan for the next months',
      'Check potassium after two weeks.',
      'Next visit only if the palpitations come back.',
    ),
    document(
      'MED',
      amal,
      'PRE',
      6,
      'Prescription for levothyroxine',
      'Levothyroxine 75 microgram tablets, 84 tablets.',
      'One tablet each morning.',
    ),
    document('PAT', amal, 'RAD', 402, 'Knee MRI from my holidays', 'Normal menisci and ligaments.'),
    document('PAT', amal, 'LAB', 65, 'Blood tests at work', [
      ['Test', 'Result'],
      ['Cholesterol', '5.2 mmol/L'],
      ['Glucose', '4.9 mmol/L'],
    ]),
    document('PAT', amal, 'PRE', 210, 'Old prescription, iron', 'Ferrous sulfate 200 mg, twice a day.'),
    document(
      'MED',
      sami,
      'CLN',
      11,
      'Asthma plan for the school',
      'Green: runs and plays without cough. Preventive inhaler twice a day.',
      'Yellow: coughs or wheezes. Two puffs of the blue inhaler, again after 20 minutes.',
      'Red: speaks in single words. Ten puffs, and call an ambulance.',
    ),
    document('PAT', sami, 'OTH', 320, 'Vaccination card', [
      ['Vaccine', 'Age'],
      ['MMR, second dose', '18 months'],
      ['DTaP booster', '5 years'],
    ]),
    document(
      'MED',
      daniel,
      'OTH',
      33,
      'Eating with diabetes',
      'Half of the plate vegetables, a quarter bread, rice or potatoes, a quarter fish, meat or beans.',
    ),
  ];
}
