import type { FormEntry, FormPatientInfo, FormSection } from '../../records/form';
import { yearsSince } from '../../values/dates';
import { tidyList } from '../../values/tidy-list';
import { codedField, controlsOf, isPatientFact, optionsOf, optionText, sectionsOf, topicsOf, wasSeen } from './fields';
import { joinTicks } from './ticks';

/**
 * Gets forms ready to be filled: what the hospital expects or the app knows stands in the fields that nobody has seen.
 * Answers stay as they are, also those that were erased.
 */
export function processForm(entries: FormEntry[], patient?: FormPatientInfo | null) {
  for (const topic of entries.flatMap(topicsOf)) {
    if (topic.multiple) topic.enterFlag = false;
    if (codedField(topic, 'SYSHEIGHT') && codedField(topic, 'SYSWEIGHT')) topic.formulaApplicable = 'Y';
    for (const section of sectionsOf(topic)) {
      if (section.type === 'longText') section.rows = section.rows ? String(section.rows) : 10;
      if (section.type === 'timePeriod') section.dropdownOptionSelected ||= defaultUnit(section);
      if (section.type === 'check') joinTicks(section);
      // A repeat was added by somebody who saw it empty.
      if (!topic.subTopic && !wasSeen(section)) answerAhead(section, patient ?? {});
    }
  }
}

function answerAhead(section: FormSection, patient: FormPatientInfo) {
  const option = lastDefault(optionsOf(section));
  // A tick that was taken away leaves its box behind.
  if (section.type === 'check' && option?.selected === false) return;
  const answer = preparedText(section) ?? (option ? optionText(option) : patientFact(section, patient));
  if (answer === undefined) return;
  section.selected = answer;
  if (section.type === 'check' && option) option.selected = true;
}

const defaultUnit = (section: FormSection) => lastDefault(controlsOf(section).dropdownOptions)?.name;

const preparedText = ({ type, codify, domainControls }: FormSection) =>
  type === 'longText' && codify === 'Y' ? lastDefault(domainControls?.templates)?.content : undefined;

function patientFact(section: FormSection, { dob, sex }: FormPatientInfo) {
  if (!isPatientFact(section)) return undefined;
  return section.domainCode === 'SYSAGE' ? yearsSince(dob) : sex || undefined;
}

function lastDefault<Item extends { default?: unknown }>(items: Item[] | undefined) {
  return tidyList(items).findLast((item) => item.default);
}
