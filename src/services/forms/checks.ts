import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { checkConditional, checkConditionalTopic } from './conditions';
import { canBeAnswered, optionsOf, optionText, sectionsOf, topicsOf } from './fields';

/** The mandatory fields that are shown and still need an answer. A drawing counts before it has been sent. */
export function missingFields(entries: FormEntry[], isDrawn: (section: FormSection) => boolean): FormSection[] {
  return shownTopics(entries).flatMap((topic) =>
    sectionsOf(topic).filter(
      (section) =>
        section.mandatory === 'true' &&
        canBeAnswered(section) &&
        !isAnswered(section) &&
        !isDrawn(section) &&
        checkConditional(topic, section),
    ),
  );
}

/** Whether one of these fields belongs to the topic. */
export const isIncomplete = (topic: FormTopic, missing: FormSection[]) =>
  sectionsOf(topic).some((section) => missing.includes(section));

/** Notes beside the answers what the hospital reads from them: the topics that have any, and the codes of options. */
export function markAnswers(entries: FormEntry[]) {
  for (const topic of shownTopics(entries)) {
    for (const section of sectionsOf(topic)) {
      if (section.selected) topic.showTopicInPreview = true;
      if (section.codify === 'Y') markCode(section);
    }
  }
}

const shownTopics = (entries: FormEntry[]) =>
  entries.flatMap((entry) => {
    const topics = topicsOf(entry);
    return topics.filter((topic) => checkConditionalTopic(topics, topic));
  });

/** What was typed and erased again counts too. */
const isAnswered = ({ selected, selectedPic, selectedFile }: FormSection) =>
  (selected ?? undefined) !== undefined || !!selectedPic?.length || !!selectedFile?.length;

function markCode(section: FormSection) {
  const chosen = optionsOf(section).findLast((option) => option.code && optionText(option) === section.selected);
  if (chosen) section.selectedCode = chosen.code;
  else delete section.selectedCode;
}
