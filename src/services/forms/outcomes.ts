import type { FieldOutcome, FilledForm, FormAnswerState, FormEntry, FormSection } from '../../records/form';
import { controlsOf, optionsOf, optionText, sectionsOf, topicsOf } from './fields';
import { getScores } from './scores';

/** Filled forms as they go back; what the hospital follows by itself is taken from the first one. */
export function filledForm(data: FormEntry[]): FilledForm {
  const topics = data.slice(0, 1).flatMap(topicsOf);
  const outcome = topics.flatMap(sectionsOf).flatMap(getOutcome);
  return { data, outcome, type: 'submit', topicOutcome: topics.map(getScores) };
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
