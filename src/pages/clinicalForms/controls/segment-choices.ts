import type { FormEntry, FormSection } from '../../../records/form';
import { optionsOf, optionText } from '../../../services/forms/fields';
import { tidyList } from '../../../values/tidy-list';

export interface SegmentChoices {
  choices: { value: string; text: string }[];
  /** So many stand side by side, if there is room. */
  perRow: number;
}

/** The options of a field or, where the form brings the frequencies or routes of its medicines, those. */
export function segmentChoices(section: FormSection, entry: FormEntry): SegmentChoices {
  const applicable = section.codify === 'Y' ? applicableTo(section, entry) : undefined;
  if (applicable) return { choices: applicable.map(([value, text]) => choice(value, text)), perRow: 3 };
  const texts = optionsOf(section).map(optionText);
  return { choices: texts.map((text) => choice(text, text)), perRow: 5 };
}

function applicableTo({ domainCode }: FormSection, { frequencyApplicable, routeApplicable }: FormEntry) {
  if (domainCode === 'PRESFRQ' && frequencyApplicable)
    return tidyList(frequencyApplicable).map(({ Freqcode, Freqdesc }) => [Freqcode, Freqdesc]);
  if (domainCode === 'PRESROUTE' && routeApplicable)
    return tidyList(routeApplicable).map(({ routecode, routedesc }) => [routecode, routedesc]);
  return undefined;
}

const choice = (value: string | number, text: string | number) => ({
  value: String(value ?? ''),
  text: String(text ?? ''),
});
