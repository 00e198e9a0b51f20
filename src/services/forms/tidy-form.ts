import type { FormDefinition } from '../../records/form';

/**
 * Takes entries without anything out of a form, as it arrives: nobody else needs to look for them. The lists stay the
 * same ones, for they go back with the answers.
 */
export function tidyForm(form: FormDefinition | null | undefined) {
  for (const topic of tidied(form?.topics)) {
    for (const section of tidied(topic.sections)) {
      tidied(section.answer);
      tidied(section.domainControls?.answer);
    }
  }
}

function tidied<Entry>(list: Entry[] | undefined): Entry[] {
  if (!Array.isArray(list)) return [];
  const entries = list.filter((entry) => entry && typeof entry === 'object');
  if (entries.length < list.length) list.splice(0, Infinity, ...entries);
  return list;
}
