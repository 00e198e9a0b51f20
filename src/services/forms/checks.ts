import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { isDate } from './answer-text';
import { checkConditional, checkConditionalTopic } from './conditions';
import { canBeAnswered, sectionsOf, topicsOf, wasSeen } from './fields';

/** The mandatory fields that are shown and still need an answer. Pictures, files and drawings count before they are sent. */
export function missingFields(entries: FormEntry[], isWaiting: (section: FormSection) => boolean): FormSection[] {
  return shownTopics(entries).flatMap((topic) =>
    sectionsOf(topic).filter(
      (section) =>
        section.mandatory === 'true' &&
        canBeAnswered(section) &&
        !isAnswered(section) &&
        !isWaiting(section) &&
        checkConditional(topic, section),
    ),
  );
}

/** Whether one of these fields belongs to the topic. */
export const isIncomplete = (topic: FormTopic, missing: FormSection[]) =>
  sectionsOf(topic).some((section) => missing.includes(section));

const shownTopics = (entries: FormEntry[]) =>
  entries.flatMap((entry) => {
    const topics = topicsOf(entry);
    return topics.filter((topic) => checkConditionalTopic(topics, topic));
  });

/** A text that was typed and erased again counts too; an erased date is none. */
const isAnswered = (section: FormSection) => wasSeen(section) && !(isDate(section) && section.selected === '');
