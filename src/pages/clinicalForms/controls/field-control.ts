import { Directive, input } from '@angular/core';
import type { FormEntry, FormSection, FormTopic } from '../../../records/form';

/** What every control is given: the field that it answers, by writing into that record, and where the field stands. */
@Directive()
export abstract class FieldControl {
  readonly section = input.required<FormSection>();
  readonly topic = input.required<FormTopic>();
  readonly entry = input.required<FormEntry>();
  /** Different for each field on the page: the id of the question above, and the name of buttons that belong together. */
  readonly name = input.required<string>();

  /** Takes what was chosen from a list. One that was closed without a choice changes nothing. */
  protected choose(answer: FormSection['selected']) {
    if (answer !== undefined) this.section().selected = answer;
  }
}
