import type { DisplayCondition, FormSection, FormTopic } from '../../records/form';
import { sameId } from '../../values/lookups';
import { chosenOptions, standsFor } from './chosen-options';
import { codedField, isPatientFact, isSwitchedOn } from './fields';
import { tickedTexts } from './ticks';

const TYPED_NUMBERS: FormSection['type'][] = ['numericInteger', 'numericDecimal', 'timePeriod'];

/**
 * Whether a topic shows: its condition, if it has one, looks at a field of another topic. What is no longer asked there
 * meets none: who doesn't smoke after all isn't asked about the cigarettes that they had entered.
 * @param waiting those whose conditions have led here, for some wait for each other.
 */
export function checkConditionalTopic(topics: FormTopic[], topic: FormTopic, waiting = [topic]): boolean {
  if (!topic.conditional) return true;
  const tested = topics.find(({ id }) => sameId(id, topic.conditionalTopicId));
  const field = tested && codedField(tested, topic.conditionalFieldCode);
  if (!field) return true;
  const isAsked =
    isPatientFact(field) || waiting.includes(tested) || checkConditionalTopic(topics, tested, [...waiting, tested]);
  return isAsked && checkConditional(tested, topic);
}

/** Whether a field or topic shows, by the answer to a coded field of the given topic; without such a field it does. */
export function checkConditional(tested: FormTopic, item: DisplayCondition, waiting = [item]): boolean {
  if (!item.conditional) return true;
  const field = codedField(tested, item.conditionalFieldCode);
  if (!field) return true;
  const isAsked =
    isPatientFact(field) || waiting.includes(field) || checkConditional(tested, field, [...waiting, field]);
  if (!isAsked) return false;
  // A proposed answer turns a switch on by a text.
  const answer = field.type === 'toggle' && item.conditionalFieldValue === true ? isSwitchedOn(field) : field.selected;
  // No answer meets no condition, nor does "off" or 0.
  return !!answer && (!item.operation || meets(answer, field, item));
}

function meets(selected: unknown, field: FormSection, { conditionalFieldValue, operation }: DisplayCondition): boolean {
  const values = Array.isArray(conditionalFieldValue)
    ? conditionalFieldValue.map((entry) => entry?.value)
    : [conditionalFieldValue];
  // They may be texts: two of them compare by their characters, anything else by its number.
  const [answer, value] = [selected, values[0]] as number[];
  // Each of several choices meets a condition, whatever else is chosen.
  const choices = field.type === 'check' ? tickedTexts(field) : [selected].flat();
  const chosen = choices.flatMap((choice) => chosenOptions(field, choice));
  const isChosen = (one: unknown) => chosen.some((option) => standsFor(one, option, field));
  // eslint-disable-next-line eqeqeq -- Among several values, a number equals its text.
  const isListed = values.some((one) => selected == one || isChosen(one));
  switch (operation?.lg) {
    case 'lt':
      return operation.eq ? answer <= value : answer < value;
    case 'gt':
      return operation.eq ? answer >= value : answer > value;
    case 'in':
      return isListed;
    case 'notin':
      return !isListed;
    default:
      // Forms expect what is typed for a number as one or as a text.
      return (
        answer === value || isChosen(value) || (TYPED_NUMBERS.includes(field.type) && String(selected) === values[0])
      );
  }
}
