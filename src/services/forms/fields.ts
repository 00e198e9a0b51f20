import type { FormAnswer, FormControls, FormEntry, FormSection, FormTopic } from '../../records/form';
import { sameId } from '../../values/lookups';

/** The list itself: repeats are put into it. */
export const topicsOf = ({ noteContent }: FormEntry): FormTopic[] => listOf(noteContent?.topics);

/** A form may be empty, but not something else. */
export const isReadable = ({ noteContent }: FormEntry) =>
  typeof noteContent === 'object' && Array.isArray(noteContent?.topics ?? []);

export const sectionsOf = ({ sections }: FormTopic): FormSection[] => listOf(sections);

/** Those of all topics, whether or not they show. */
export const fieldsOf = (entries: FormEntry[]): FormSection[] => entries.flatMap(topicsOf).flatMap(sectionsOf);

/** Where a field keeps its options and limits. */
export const controlsOf = (section: FormSection): FormControls =>
  (section.codify === 'Y' ? section.domainControls : section) ?? {};

export const optionsOf = (section: FormSection): FormAnswer[] => listOf(controlsOf(section).answer);

/** What should be a list may be anything; what is in it was tidied as the form arrived. */
function listOf<Entry>(value: Entry[] | undefined): Entry[] {
  return Array.isArray(value) ? value : [];
}

/** What an option says, and what `selected` holds once it is chosen. */
export const optionText = ({ localName }: FormAnswer) => String(localName?.[0]?.text ?? '');

/** The topic's field with this code of the hospital's; the last one, should there be more. */
export const codedField = (topic: FormTopic, code: string | undefined) =>
  sectionsOf(topic).findLast(({ codify, domainCode }) => codify === 'Y' && sameId(domainCode, code));

/** Whether the field is one that the app fills in with what it knows of the patient. */
export const isPatientFact = ({ codify, domainCode }: FormSection) =>
  codify === 'Y' && (domainCode === 'SYSAGE' || domainCode === 'SYSGENDER');

/** What the answer of a field with pictures, files or a drawing names at the hospital. */
export const pathsOf = ({ selected }: FormSection) => [selected || []].flat() as string[];

/** Whether something is there; "off" and 0 are answers too. */
export const hasAnswer = ({ selected }: FormSection) => selected !== undefined && selected !== null && selected !== '';

/** Whether a switch is on. A proposed answer is the text of an option. */
export const isSwitchedOn = ({ selected }: FormSection) =>
  !!selected && !/^(no|n|off|false|0|لا)$/i.test(String(selected));

/** Whether the field has had an answer at any time: one that was erased leaves "" behind. */
export const wasSeen = ({ selected }: FormSection) => selected !== undefined && selected !== null;

const ANSWERED_BY_PATIENTS = new Set<unknown>([
  '',
  'text',
  'longText',
  'numericInteger',
  'numericDecimal',
  'range',
  'numericIntegerRange',
  'numericDecimalRange',
  'timePeriod',
  'rating',
  'toggle',
  'radio',
  'select',
  'selectInputComposite',
  'segment',
  'check',
  'date',
  'time',
  'dateAndTime',
  'dateTimeSegment',
  'photo',
  'file',
  'draw',
] satisfies FormSection['type'][]);

/** Captions, earlier results and types that the app doesn't know only show something. */
export const canBeAnswered = ({ type }: FormSection) => ANSWERED_BY_PATIENTS.has(type);
