import type { FormEntry, FormSection } from '../../../records/form';
import { standsFor } from '../../../services/forms/chosen-options';
import { optionsOf, optionText } from '../../../services/forms/fields';
import { sameId } from '../../../values/lookups';
import { tidyList } from '../../../values/tidy-list';

export interface SegmentChoices {
  choices: { value: string; text: string; isChosen: boolean }[];
  /** So many stand side by side, if there is room. */
  perRow: number;
}

/** The options of a field or, where the form brings the frequencies or routes of its medicines, those. */
export function segmentChoices(section: FormSection, entry: FormEntry): SegmentChoices {
  const applicable = section.codify === 'Y' ? applicableTo(section, entry) : undefined;
  if (applicable) return { choices: applicable.map(([code, text]) => coded(code, text, section)), perRow: 3 };
  const choices = optionsOf(section).map((option) => {
    const text = optionText(option);
    return { value: text, text, isChosen: standsFor(section.selected, option, section) };
  });
  return { choices, perRow: 5 };
}

function applicableTo({ domainCode }: FormSection, { frequencyApplicable, routeApplicable }: FormEntry) {
  if (domainCode === 'PRESFRQ' && frequencyApplicable)
    return tidyList(frequencyApplicable).map(({ Freqcode, Freqdesc }) => [Freqcode, Freqdesc]);
  if (domainCode === 'PRESROUTE' && routeApplicable)
    return tidyList(routeApplicable).map(({ routecode, routedesc }) => [routecode, routedesc]);
  return undefined;
}

function coded(code: string | number, text: string | number, { selected }: FormSection) {
  const value = String(code ?? '');
  return { value, text: String(text ?? ''), isChosen: sameId(value, selected as string) };
}
