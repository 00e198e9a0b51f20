import type { FormEntry, FormSection, FormTopic, LinkedResult } from '../../records/form';
import type { Labels } from '../../records/labels';
import { answerText } from '../../services/forms/answer-text';
import { hasAnswer, optionsOf, optionText } from '../../services/forms/fields';
import { getRoundedValue } from '../../services/forms/numbers';
import { dateText } from '../../values/dates';
import { resultText } from '../../values/lab-values';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';

type Frequencies = FormEntry['frequencyApplicable'];

const getDay = dateText('MMM D, YYYY');
const getDate = dateText('MMM D, YYYY h:mm A');

/** What stands for an answer in the filled form; pictures, drawings and files have no words. */
export function answerWords(section: FormSection, topic: FormTopic, entry: FormEntry, labels: Labels): string {
  const { type, selected } = section;
  if (!hasAnswer(section) && !section.selectedOther) return '';
  const stored = String(selected);
  switch (type) {
    case 'numericDecimal':
    case 'numericDecimalRange':
      return String(getRoundedValue(selected));
    case 'date':
      return getDay(stored);
    case 'dateTimeSegment':
    case 'dateAndTime':
      return getDate(stored);
    case 'segment':
      return getFrequencyName(stored, frequenciesOf(section, topic, entry)) ?? answerText(section, labels);
    case 'resultLinked':
      return tidyList(selected as LinkedResult[])
        .map(({ resultNum }) => resultText(resultNum))
        .join(', ');
    default:
      return answerText(section, labels);
  }
}

/** The ticked options of a field whose answer hasn't been put into words yet. */
export const tickedOptions = (section: FormSection) =>
  section.type === 'check' && !section.selected
    ? optionsOf(section)
        .filter(({ selected }) => selected)
        .map(optionText)
    : [];

/** A medicine's frequency is stored by its code. */
function frequenciesOf(section: FormSection, topic: FormTopic, entry: FormEntry): Frequencies {
  const ofTopic = (topic as { frequencyApplicable?: Frequencies }).frequencyApplicable;
  return ofTopic ?? (section.domainCode === 'PRESFRQ' ? entry.frequencyApplicable : undefined);
}

function getFrequencyName(code: string, frequencies: Frequencies): string | undefined {
  if (!frequencies) return undefined;
  return String(tidyList(frequencies).findLast(({ Freqcode }) => sameId(Freqcode, code))?.Freqdesc ?? '');
}
