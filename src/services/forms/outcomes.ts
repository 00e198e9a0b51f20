import type { FieldOutcome, FilledForm, FormAnswerState, FormEntry, FormSection } from '../../records/form';
import { controlsOf, optionsOf, optionText, sectionsOf, topicsOf } from './fields';
import { showHighLow } from './numbers';
import { getScores } from './scores';

const NUMBER_TYPES = ['numericInteger', 'numericDecimal', 'numericIntegerRange', 'numericDecimalRange'];

/** Filled forms as they go back; what the hospital follows by itself is taken from the first one. */
export function filledForm(data: FormEntry[]): FilledForm {
  const topics = data.slice(0, 1).flatMap(topicsOf);
  const sections = topics.flatMap(sectionsOf);
  sections.forEach(markHighLow);
  return { data, outcome: sections.flatMap(getOutcome), type: 'submit', topicOutcome: topics.map(getScores) };
}

function markHighLow(section: FormSection) {
  if (section.codify !== 'Y' || !NUMBER_TYPES.includes(section.type)) return;
  const mark = showHighLow(section);
  if (mark !== undefined) section.resultIndicator = mark;
}

/** The lines that report a field to the hospital: none, one, or one for each of several choices. */
export function getOutcome(section: FormSection): FieldOutcome[] {
  const { codify, type, selected, question, domainCode, domainControls } = section;
  if (!controlsOf(section).outcomeField?.available) return [];
  if (codify !== 'Y') return [{ name: question?.[0]?.text, value: selected, significant: false }];
  const line = (value: FormAnswerState['selected']) => ({
    name: domainCode,
    value: value || null,
    significant: !!domainControls?.significant && isSignificant(section, value),
  });
  if (type !== 'select' || !domainControls?.multiSelect) return [line(selected)];
  return ([selected ?? []].flat() as string[]).map(line);
}

const isSignificant = (section: FormSection, value: unknown) =>
  optionsOf(section).some((option) => option.significant && optionText(option) === value);
