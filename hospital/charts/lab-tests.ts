import type { LabEvent, LabHistoryPoint } from '../../src/records/report.ts';

/** Name, unit and reference range; where it differs, for women and for men. */
const TESTS = {
  HB: ['Haemoglobin', 'g/dL', '12.0-15.5', '13.5-17.5'],
  WBC: ['White blood cells', '10^9/L', '4.0-11.0'],
  NEU: ['Neutrophils', '10^9/L', '2.0-7.0'],
  BAS: ['Basophils', '10^9/L', '0.0-0.1'],
  PLT: ['Platelets', '10^9/L', '150-400'],
  MCV: ['Mean cell volume', 'fL', '80-100'],
  FER: ['Ferritin', 'µg/L', '13-150', '30-400'],
  TSH: ['TSH', 'mIU/L', '0.40-4.00'],
  FT4: ['Free T4', 'pmol/L', '12.0-22.0'],
  VITD: ['Vitamin D (25-OH)', 'nmol/L', '50-125'],
  CRP: ['C-reactive protein', 'mg/L', '<5.0'],
  GLU: ['Glucose, fasting', 'mmol/L', '3.9-5.5'],
  A1C: ['HbA1c', '%', '4.0-5.6'],
  CHOL: ['Cholesterol', 'mmol/L', '<5.0'],
  LDL: ['LDL cholesterol', 'mmol/L', '<3.0'],
  HDL: ['HDL cholesterol', 'mmol/L', '>1.2', '>1.0'],
  CREA: ['Creatinine', 'µmol/L', '45-84', '59-104'],
  EGFR: ['Kidney function (eGFR)', 'mL/min/1.73 m²', '>60'],
  K: ['Potassium', 'mmol/L', '3.5-5.1'],
  ALT: ['ALT', 'U/L', '7-35', '10-50'],
  BIL: ['Bilirubin', 'µmol/L', '3-21'],
  LIP: ['Lipase', 'U/L', '13-60'],
  PH: ['pH, venous', '', '7.32-7.43'],
  BE: ['Base excess', 'mmol/L', '-2.0-3.0'],
  LAC: ['Lactate', 'mmol/L', '.5-2.2'],
  DDI: ['D-dimer', 'mg/L', '<0.50'],
  INR: ['INR', '', ' '],
  IGE: ['IgE, total', 'kU/L', '<90'],
  MITE: ['IgE house dust mite', 'kU/L', '<0.35'],
  CAT: ['IgE cat', 'kU/L', '<0.35'],
  ESR: ['Sedimentation rate', 'mm/h', '-'],
} satisfies Record<string, string[]>;

export type TestCode = keyof typeof TESTS;

/** A value as the laboratory's machines write it (".5"), with a remark where there is one. */
export type LabValue = number | string | [value: number | string, remark: string];

/** The measured values of a report, by test. */
export type LabValues = Partial<Record<TestCode, LabValue>>;

/** One numeric result with the earlier values of the same test. */
export function labEvent(test: TestCode, given: LabValue, earlier: LabHistoryPoint[], gender: string): LabEvent {
  const [value, remark] = Array.isArray(given) ? given : [given];
  const [name, unit, range, rangeOfMen = range] = TESTS[test] as string[];
  const ownRange = gender === 'M' ? rangeOfMen : range;
  return {
    Test: name,
    Result_num: value,
    Uom: unit,
    Range: ownRange,
    'Normalcy Ind': compare(Number(value), ownRange),
    ...(remark && { Result_num_str: remark }),
    ...(earlier.length && { 'Event History': earlier }),
  };
}

function compare(value: number, range: string) {
  const [, low, high] = /^(-?[\d.]+)-([\d.]+)$/.exec(range) ?? [];
  const [, sign, limit] = /^([<>])([\d.]+)$/.exec(range) ?? [];
  if (value < Number(sign === '>' ? limit : low)) return 'L';
  return value > Number(sign === '<' ? limit : high) ? 'H' : '';
}
