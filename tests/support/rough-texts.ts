import type { State } from '../../hospital/state.ts';
import type { FormSection } from '../../src/records/form.ts';

/** Its ends change places in Arabic, unless it stands in a direction of its own. */
const ROUGH = '2-Gastroenterohepatological unit (B)';

/** Under these names people write in their own words. */
const WRITTEN =
  /^(name|personname|patientName|text|title|topic|description|location|address|domainName|uom|test|range|status|note|drug\w*|route\w*|task_desc|taskguidelines|event(Group)?Desc|eventValue|\w*remarks?)$/i;

const ANSWERED_IN_WORDS = ['text', 'longText', 'radio', 'segment', 'select', 'selectInputComposite'];

/** Makes a long text of each that the hospital or a patient has written, and gives it as answer to their forms. */
export function roughen({ accounts, alerts, bookings, charts, content, documents, patients, tasks }: State) {
  const directory = { ...content, configuration: {}, labels: {} };
  const records = patients.map(({ uhid }) => charts.of(uhid));
  visit([accounts[1].linkedPatients, alerts, bookings.of('PER2'), directory, documents, patients, records, tasks]);
}

function visit(record: object) {
  for (const [key, value] of Object.entries(record)) {
    if (typeof value === 'string' && value && WRITTEN.test(key)) Object.assign(record, { [key]: ROUGH });
    else if (typeof value === 'object' && value) visit(value);
  }
  const { type, domainControls } = record as FormSection;
  if (ANSWERED_IN_WORDS.includes(type))
    Object.assign(record, { selected: domainControls?.multiSelect ? [ROUGH, ROUGH] : ROUGH });
}

const cells = `<td>${ROUGH}</td>`.repeat(4);

/** Of a laboratory; the last is a table that no phone is wide enough for. */
export const roughResults = {
  Events: [
    { Test: ROUGH, Result_num: 250_000, Uom: ROUGH, Range: ROUGH, Result_num_str: ROUGH },
    { Test: ROUGH, Result_Str: `<table><tr>${cells}</tr></table>` },
  ],
};
