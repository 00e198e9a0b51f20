import { ChangeDetectionStrategy, Component } from '@angular/core';
import type { TaskStatus } from '../../records/task';
import type { ClosesWith } from '../../services/navigation/navigation';

/** Where a task can go from here. Closes with the chosen status. */
@Component({
  selector: 'page-todo-more',
  template: `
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
  `,
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TodoMore {
  status: TaskStatus[] = [];
  readonly popover!: ClosesWith<TaskStatus, HTMLIonPopoverElement>;
}
