import {
  ChangeDetectionStrategy,
  Component,
  computed,
  type DoCheck,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { BusyButton } from '../../components/busy-button';
import { Icon } from '../../components/icon';
import { KeyboardScrolling } from '../../components/keyboard-scrolling';
import { SETTINGS } from '../../platform/settings';
import type { CarePlanTask } from '../../records/task';
import { Errands } from '../../services/errands/errands';
import { CARE_PLAN, taskKey } from '../../services/family/care-plan';
import { Opener } from '../../services/navigation/opener';
import { Resource } from '../resource/resource';
import { getAvailStatus, isDone, statusName } from './next-statuses';
import { dueState, dueText } from './task-order';
import { getYoutubeId, picturesOf } from './teaching';

/** What is to be done, for whom and until when, with what helps to do it. */
@Component({
  selector: 'task-card',
  templateUrl: 'task-card.html',
  styleUrl: 'task-card.css',
  imports: [BusyButton, Icon, KeyboardScrolling],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class TaskCard implements DoCheck {
  readonly task = input.required<CarePlanTask>();
  /** No task can be moved on at present. */
  readonly isBusy = input.required<boolean>();
  /** Somebody wants to move the task on. */
  readonly more = output<Event>();

  protected readonly resource = inject(Resource);
  protected readonly settings = inject(SETTINGS);
  private readonly errands = inject(Errands);
  private readonly opener = inject(Opener);

  protected readonly details = computed(() => this.task().taskDetails ?? {});
  protected readonly videoId = computed(() => getYoutubeId(this.details(), this.settings.video_domains));
  protected readonly pictures = computed(() => picturesOf(this.details()));
  private readonly minute = signal(0);
  /** Worked out once a minute: with each redraw, that would hold up a slow phone that shows hundreds of tasks. */
  protected readonly due = computed(() => {
    this.minute();
    return { text: dueText(this.task()), state: dueState(this.task()) };
  });
  protected readonly getAvailStatus = getAvailStatus;
  protected readonly isDone = isDone;
  protected readonly statusName = statusName;

  ngDoCheck() {
    this.minute.set(Math.trunc(Date.now() / 60_000));
  }

  protected get isSending() {
    return this.errands.isRunning(CARE_PLAN, taskKey(this.task()));
  }

  protected openVideo(id: string) {
    this.opener.openWeb(new URL(this.settings.video_player + id, document.baseURI).href);
  }
}
