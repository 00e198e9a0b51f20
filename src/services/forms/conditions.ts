import type { DisplayCondition, FormSection, FormTopic } from '../../records/form';
import { sameId } from '../../values/lookups';
import { chosenOptions, standsFor } from './chosen-options';
import { codedField, isSwitchedOn } from './fields';

/** Whether a topic shows: its condition, if it has one, looks at a field of another topic. */
export function checkConditionalTopic(topics: FormTopic[], topic: FormTopic): boolean {
  if (!topic.conditional) return true;
  const tested = topics.find(({ id }) => sameId(id, topic.conditionalTopicId));
  return !tested || checkConditional(tested, topic);
}

/** Whether a field or topic shows, by the answer to a coded field of the given topic; without such a field it does. */
export function checkConditional(tested: FormTopic, item: DisplayCondition): boolean {
  if (!item.conditional) return true;
  const field = codedField(tested, item.conditionalFieldCode);
  if (!field) return true;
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
  const chosen = field.domainCode === 'SYSGENDER' ? chosenOptions(field, selected) : [];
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
      return answer === value || isChosen(value);
  }
}
