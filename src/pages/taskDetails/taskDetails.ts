import { ChangeDetectionStrategy, Component } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { CarePlanTask } from '../../records/task';

/** One task by itself. */
@Component({
  selector: 'page-task-details',
  template: `
    <page-header [heading]="task?.taskDetails?.task_desc" />
    <ion-content />
  `,
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TaskDetails {
  task?: CarePlanTask;
}
