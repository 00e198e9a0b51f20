import {
  afterNextRender,
  ChangeDetectionStrategy,
  Component,
  type ElementRef,
  inject,
  Injector,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { EmptyState } from '../../components/empty-state';
import { Icon } from '../../components/icon';
import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { isIncomplete } from '../../services/forms/checks';
import { checkConditional, checkConditionalTopic } from '../../services/forms/conditions';
import { sectionsOf, topicsOf } from '../../services/forms/fields';
import type { OpenTopic } from '../../services/forms/repeats';
import { Resource } from '../resource/resource';
import { CurrentMedicines } from './current-medicines';
import { RepeatSummary } from './repeat-summary';
import { SectionCard } from './section-card';
import { TopicFigures } from './topic-figures';

/** The topics of a form below one another, one of them open. */
@Component({
  selector: 'form-topics',
  templateUrl: 'form-topics.html',
  styleUrl: 'form-topics.css',
  imports: [CurrentMedicines, EmptyState, Icon, RepeatSummary, SectionCard, TopicFigures],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FormTopics {
  readonly entry = input.required<FormEntry>();
  readonly patientId = input<string>();
  readonly open = input.required<OpenTopic>();
  /** Mandatory fields that stand out until they are answered. */
  readonly missing = input.required<FormSection[]>();
  /** Somebody goes on to another topic, or to a repeat. */
  readonly goesOn = output();
  protected readonly resource = inject(Resource);
  protected readonly checkConditional = checkConditional;
  protected readonly checkConditionalTopic = checkConditionalTopic;
  protected readonly sectionsOf = sectionsOf;
  private readonly blocks = viewChildren<ElementRef<HTMLElement>>('block');
  private readonly injector = inject(Injector);

  protected get topics() {
    return topicsOf(this.entry());
  }

  /** The red star; it stands also for fields that don't show at present. */
  protected getMandatory(topic: FormTopic) {
    return sectionsOf(topic).some(({ mandatory }) => String(mandatory) === 'true');
  }

  /** Repeats have no header of their own to stand out. */
  protected isGroupIncomplete({ topic }: FormTopic) {
    return this.topics.some((one) => one.topic === topic && isIncomplete(one, this.missing()));
  }

  protected showTopic(index: number, topic: FormTopic) {
    this.open().showTopic(index, topic);
    this.goesOn.emit();
    if (this.open().shouldShowTopic(index)) this.scrollTo(index);
  }

  protected addAnotherTopic(index: number) {
    this.open().addAnotherTopic(this.topics, index);
    this.goesOn.emit();
    this.scrollTo(index + 1);
  }

  private scrollTo(index: number) {
    const show = () => this.blocks()[index].nativeElement.scrollIntoView({ behavior: 'smooth', block: 'start' });
    afterNextRender(show, { injector: this.injector });
  }
}
