import type { FormAnswer, FormSection } from '../../records/form';
import { optionsOf, optionText } from './fields';

/** Ticks an option or takes its tick away. The answer lists the ticked ones by their texts, in the order of ticking. */
export function checkBoxEv(isTicked: boolean, section: FormSection, option: FormAnswer) {
  const ticked = tickedTexts(section);
  const text = optionText(option);
  if (isTicked) ticked.push(text);
  else if (ticked.includes(text)) ticked.splice(ticked.indexOf(text), 1);
  if (ticked.length) section.selected = ticked.join();
  else delete section.selected;
  option.selected = isTicked;
}

/** What an answer with ticks, joined by commas, was made of. */
export const tickedTexts = (section: FormSection): string[] =>
  entriesOf(String(section.selected ?? ''), optionsOf(section).map(optionText));

/** The texts of options may hold commas themselves. */
function entriesOf(list: string, texts: string[]): string[] {
  if (!list) return [];
  const possible = texts.filter((text) => `${list},`.startsWith(`${text},`));
  const [entry = list.split(',')[0]] = possible.toSorted((one, other) => other.length - one.length);
  return [entry, ...entriesOf(list.slice(entry.length + 1), texts)];
}
