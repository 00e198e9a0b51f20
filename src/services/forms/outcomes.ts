import type { FieldOutcome, FilledForm, FormAnswerState, FormEntry, FormSection } from '../../records/form';
import { chosenOptions } from './chosen-options';
import { controlsOf, sectionsOf, topicsOf } from './fields';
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
  // An erased text is an answer, an erased date or number is none.
  const isErased = selected === '' && !['', 'text', 'longText'].includes(type);
  if (codify !== 'Y')
    return [{ name: question?.[0]?.text, value: isErased ? undefined : selected, significant: false }];
  const line = (value: FormAnswerState['selected']) => ({
    name: domainCode,
    value: value || null,
    significant: !!domainControls?.significant && chosenOptions(section, value).some(({ significant }) => significant),
  });
  if (type !== 'select' || !domainControls?.multiSelect) return [line(selected)];
  return ([selected ?? []].flat() as string[]).map(line);
}
