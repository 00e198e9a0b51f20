import type { FormDefinition, FormSection, FormTopic } from '../../records/form';
import { checkConditionalTopic } from './conditions';
import { chosenOptions } from './chosen-options';
import { dayMark } from './day-marks';
import { topicsOf } from './fields';
import { showHighLow } from './numbers';

/**
 * A form as it goes to the hospital, draft or not: beside its answers stands what is read from them there. That is worked
 * out here alone, each time, for an answer may have changed since; the form that is being filled knows nothing of it.
 */
export function sentForm(form: FormDefinition): FormDefinition {
  const topics = topicsOf({ noteContent: form });
  return { ...form, topics: each(form.topics, (topic) => marked(topic, checkConditionalTopic(topics, topic))) };
}

function marked(topic: FormTopic, isShown: boolean): FormTopic {
  const sections = each(topic.sections, (section) => ({
    ...section,
    selectedCode: isShown ? codeOf(section) : undefined,
    selectedDay: dayMark(section),
    resultIndicator: showHighLow(section),
  }));
  const isAnswered = isShown && Array.isArray(sections) && sections.some(({ selected }) => selected);
  return { ...topic, sections, showTopicInPreview: isAnswered || undefined };
}

/** What the hospital calls the chosen option. */
const codeOf = (section: FormSection): string | undefined =>
  section.codify === 'Y' ? chosenOptions(section).findLast(({ code }) => code)?.code : undefined;

/** What should be a list may be anything, and goes back as it came. */
const each = <Entry>(list: Entry[] | undefined, change: (entry: Entry) => Entry) =>
  Array.isArray(list) ? list.map(change) : list;
