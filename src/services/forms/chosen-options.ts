import type { FormAnswer, FormSection } from '../../records/form';
import { sameId } from '../../values/lookups';
import { optionsOf, optionText } from './fields';

const CHOICES: FormSection['type'][] = ['radio', 'segment', 'select', 'selectInputComposite'];

/**
 * Whether an answer stands for the option: the one place where the two meet. An option goes by its text. The patient's sex
 * is filled in as the hospital knows it, "M", and goes by the option's code as well.
 */
export function standsFor(answer: unknown, option: FormAnswer, { type, codify, domainCode }: FormSection): boolean {
  // Among choices, a number is a text that went through another system.
  const text = typeof answer === 'number' && CHOICES.includes(type) ? String(answer) : answer;
  if (text === optionText(option)) return true;
  return codify === 'Y' && domainCode === 'SYSGENDER' && !!option.code && sameId(option.code, answer as string);
}

/** Two options may bear the same text. */
export const chosenOptions = (section: FormSection, answer: unknown = section.selected) =>
  optionsOf(section).filter((option) => standsFor(answer, option, section));

/** An answer as its options say it, each of several choices by itself. */
export const chosenTexts = (section: FormSection): string[] =>
  [section.selected ?? []].flat().map((answer) => {
    const [option] = chosenOptions(section, answer);
    return option ? optionText(option) : String(answer);
  });
