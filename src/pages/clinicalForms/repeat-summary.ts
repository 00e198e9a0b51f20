import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon } from '../../components/icon';
import type { FormSection, FormTopic } from '../../records/form';
import { answerText } from '../../services/forms/answer-text';
import { isIncomplete } from '../../services/forms/checks';
import { sectionsOf } from '../../services/forms/fields';
import type { OpenTopic } from '../../services/forms/repeats';
import { Resource } from '../resource/resource';

/** The open topic and its repeats, each by its answers: one is chosen to be filled, repeats can be removed. */
@Component({
  selector: 'repeat-summary',
  template: `
    @for (topic of topics(); track topic; let index = $index) {
      @if (open().showSections(topic, topics())) {
        <div class="card" [class.chosen]="index === open().editTopic" [class.missing]="isIncomplete(topic, missing())">
          <button
            class="text"
            [attr.aria-label]="topic.topic + ' ' + answers(topic)"
            [attr.aria-pressed]="index === open().editTopic"
            (click)="open().editTopics(index)"
          >
            <bdi>{{ answers(topic) || '–' }}</bdi>
          </button>
          <button
            class="icon-button danger"
            [attr.aria-label]="'Remove ' + topic.topic + ' ' + answers(topic)"
            [disabled]="!topic.subTopic"
            (click)="open().removeTopic(topics(), index)"
          >
            <app-icon name="trash" />
          </button>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }

    .card {
      display: flex;
      align-items: center;
      padding: 0;
      border: 2px solid var(--line);
    }

    .chosen {
      border-color: var(--good);
    }

    .missing {
      border-color: var(--bad);
    }

    .text {
      min-height: 48px;
      padding: 8px 14px;
      text-align: start;
    }

    .icon-button:disabled {
      color: var(--line);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RepeatSummary {
  readonly topics = input.required<FormTopic[]>();
  readonly open = input.required<OpenTopic>();
  readonly missing = input.required<FormSection[]>();
  protected readonly isIncomplete = isIncomplete;
  private readonly resource = inject(Resource);

  protected answers(topic: FormTopic) {
    const texts = sectionsOf(topic).map((section) => answerText(section, this.resource.labels));
    return texts.filter((text) => text).join(', ');
  }
}
