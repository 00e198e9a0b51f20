import type { FormEntry, FormSection, FormTopic } from '../../../records/form';
import { hasAnswer, optionText } from '../../../services/forms/fields';
import { tidyList } from '../../../values/tidy-list';

/** On a pain form, what the chosen number stands for; "" as long as nobody knows. Other fields have no such word. */
export function painWord({ noteCode }: FormEntry, { results }: FormTopic, section: FormSection): string | undefined {
  if (noteCode !== 'PAIN1' || !results || section.type !== 'numericIntegerRange') return undefined;
  const level = hasAnswer(section) && tidyList(section.domainControls?.answer)[Number(section.selected)];
  return level ? optionText(level) : '';
}
