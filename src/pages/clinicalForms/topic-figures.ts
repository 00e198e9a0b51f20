import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import type { FormTopic } from '../../records/form';
import { getRoundedValue } from '../../services/forms/numbers';
import { bmiWords, evaluateScore, showIoScore } from '../../services/forms/scores';
import { Resource } from '../resource/resource';

/** What the answers of a topic come to. */
@Component({
  selector: 'topic-figures',
  template: `
    @if (topic().ioChart) {
      <p class="note info">
        <bdi
          >{{ resource.labels.lbl_form_fluids }} -
          <bdi dir="ltr">{{ getRoundedValue(showIoScore(topics())) }}</bdi></bdi
        >
      </p>
    }
    @if (topic().results) {
      @let outcome = evaluateScore(topic());
      <p class="note info">
        <bdi>{{ outcome.result }} - {{ getRoundedValue(outcome.score) }}</bdi>
      </p>
    }
    @if (topic().formulaApplicable === 'Y') {
      <p class="note info">
        <bdi>{{ resource.labels.lbl_form_bmi }} - {{ bmiWords(topic(), resource.labels) }}</bdi>
      </p>
    }
  `,
  styles: `
    :host {
      display: contents;
    }

    .note {
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { role: 'status' },
})
export class TopicFigures {
  readonly topic = input.required<FormTopic>();
  /** All topics of the form. */
  readonly topics = input.required<FormTopic[]>();
  protected readonly resource = inject(Resource);
  protected readonly bmiWords = bmiWords;
  protected readonly evaluateScore = evaluateScore;
  protected readonly getRoundedValue = getRoundedValue;
  protected readonly showIoScore = showIoScore;
}
