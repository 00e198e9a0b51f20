import type { DisplayCondition, FormDefinition, FormSection } from '../../records/form';
import { canBeAnswered, optionsOf, optionText, sectionsOf, topicsOf } from './fields';

/**
 * The questions and answers of a form, as one text: two forms are the same if it is. What else a back end writes into its
 * forms, it may write anew each time.
 */
export const formContent = (noteContent: FormDefinition | null | undefined): string =>
  JSON.stringify(
    topicsOf({ noteContent: noteContent ?? {} }).map((topic) => [
      topic.topic,
      topic.conditionalTopicId,
      conditionOf(topic),
      sectionsOf(topic).map((section) => [questionOf(section), canBeAnswered(section) && answerOf(section)]),
    ]),
    asText,
  );

/** A number may come back as a text, and what is empty as null or not at all. */
const asText = (_name: string, value: unknown) => (value && typeof value === 'object' ? value : String(value ?? ''));

const questionOf = (section: FormSection) => [
  section.type,
  section.domainCode,
  section.question?.[0]?.text,
  String(section.mandatory) === 'true',
  conditionOf(section),
  optionsOf(section).map(optionText),
];

function conditionOf({ conditional, conditionalFieldCode, conditionalFieldValue, operation }: DisplayCondition) {
  // Beside each of several values may stand more, in any order.
  const values = [conditionalFieldValue].flat().map((one) => (typeof one === 'object' ? one?.value : one));
  return !!conditional && [conditionalFieldCode, values, operation?.lg, !!operation?.eq];
}

/** An empty list may not come back at all. */
const answerOf = ({ selected, selectedOther, dropdownOptionSelected, selectedPic, selectedFile }: FormSection) =>
  [selected, selectedOther, dropdownOptionSelected, selectedPic, selectedFile].map((value) =>
    [value ?? []].flat().map(String).filter(Boolean),
  );
