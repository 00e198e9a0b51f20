import { Directive, inject, input } from '@angular/core';
import type { FormEntry, FormSection, FormTopic } from '../../../records/form';
import { ComingAnswers } from '../../../services/forms/coming-answers';
import { Resource } from '../../resource/resource';

/** What every control is given: the field that it answers, by writing into that record, and where the field stands. */
@Directive()
export abstract class FieldControl {
  readonly section = input.required<FormSection>();
  readonly topic = input.required<FormTopic>();
  readonly entry = input.required<FormEntry>();
  /** Different for each field on the page: the id of the question above, and the name of buttons that belong together. */
  readonly name = input.required<string>();
  protected readonly resource = inject(Resource);
  private readonly coming = inject(ComingAnswers);

  /** Takes what was chosen from a list. One that was closed without a choice changes nothing. */
  protected choose(answer: FormSection['selected']) {
    if (answer !== undefined) this.section().selected = answer;
  }

  /** What doesn't answer the field at once goes through here, in every control: the form isn't sent before it has ended. */
  protected answerLater(answer: (section: FormSection) => Promise<void>): Promise<void> {
    const section = this.section();
    return this.coming.wait(() => answer(section));
  }
}
