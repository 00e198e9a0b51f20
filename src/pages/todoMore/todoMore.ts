import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { TaskStatus } from '../../records/task';
import type { ClosesWith } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** Where a task can go from here. Closes with the chosen status. */
@Component({
  selector: 'page-todo-more',
  template: `
    @if (opensForm) {
      <p class="soft">{{ resource.labels.msg_form_opens }}</p>
    }
    @for (status of status; track $index) {
      <button class="row" (click)="popover.dismiss(status)">
        <span class="text">
          <bdi>{{ status.name }}</bdi>
        </span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: 4px 20px;
    }

    p {
      padding-top: 12px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TodoMore {
  status: TaskStatus[] = [];
  /** The task has a form, which opens whatever is chosen. */
  opensForm = false;
  readonly popover!: ClosesWith<TaskStatus, HTMLIonPopoverElement>;
  protected readonly resource = inject(Resource);
}
