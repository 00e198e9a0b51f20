import type { FormAnswer, FormSection } from '../../records/form';
import { hasAnswer, optionsOf, optionText } from './fields';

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

/** Lets the words of an answer and its ticks say the same: from elsewhere, one may come without the other. */
export function joinTicks(section: FormSection) {
  const options = optionsOf(section);
  const ticked = hasAnswer(section)
    ? tickedTexts(section)
    : options.filter((option) => option.selected).map(optionText);
  if (!ticked.length) return;
  section.selected = ticked.join();
  for (const option of options)
    if (ticked.includes(optionText(option))) option.selected = true;
    else if (option.selected) option.selected = false;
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
