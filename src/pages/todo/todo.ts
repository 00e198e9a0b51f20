import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { MoreBelow } from '../../components/more-below';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { CarePlanTask } from '../../records/task';
import { Errands } from '../../services/errands/errands';
import { LatestRead } from '../../services/errands/latest-read';
import { PageTask } from '../../services/errands/page-task';
import { CARE_PLAN, CarePlan, hasForm, type TaskChange, taskKey } from '../../services/family/care-plan';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { groupBy } from '../../values/group-by';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { getAvailStatus } from './next-statuses';
import { TaskCard } from './task-card';
import { byDay, inOrder } from './task-order';

interface TaskRow {
  /** Stands above the first task of a day or a person. */
  heading?: string;
  task: CarePlanTask;
}

const rowsOf = (heading: string | undefined, tasks: CarePlanTask[]): TaskRow[] =>
  tasks.map((task, index) => ({ task, heading: index ? undefined : heading }));

/** What the family's care plans ask for, by day or by person. Each task can be moved on, with its form if it has one. */
@Component({
  selector: 'page-todo',
  templateUrl: 'todo.html',
  styleUrl: 'todo.css',
  imports: [UI, MoreBelow, TaskCard],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Todo implements OnInit {
  readonly subject = CARE_PLAN;

  protected readonly resource = inject(Resource);
  protected readonly taskKey = taskKey;
  private readonly carePlan = inject(CarePlan);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly opening = new PageTask();

  /** By day or by patient. */
  protected showBy: 'D' | 'P' = 'D';
  protected readonly groups = new LatestRead(() => this.getPatientTask(), { changedBy: CARE_PLAN });

  ngOnInit() {
    void this.groups.read();
  }

  protected get isBusy() {
    return this.groups.isReading || this.errands.isRunning(CARE_PLAN);
  }

  /** Moves a task on: to the status that the user chooses, once its form is filled. */
  protected openStatus(event: Event, task: CarePlanTask) {
    return this.opening.run(async () => {
      const status = getAvailStatus(task);
      const chosen = await this.navigation.popover('TodoMore', { status, opensForm: hasForm(task) }, event);
      if (!chosen) return;
      if (!hasForm(task)) return this.updateTask(task, { newStatus: chosen.code });
      const now = await this.dialogs.whileLoading(this.resource.labels.msg_loading_form, () =>
        this.carePlan.readAgain(task),
      );
      if (!(await this.stack.isShown(this))) return;
      if (!now || !sameId(now.currentStatus, task.currentStatus)) {
        void this.groups.read();
        return this.resource.showError(this.resource.labels.msg_task_changed);
      }
      const change = await this.fillForm(now, chosen.code);
      if (change) await this.updateTask(now, change);
    });
  }

  private async fillForm(task: CarePlanTask, newStatus: string): Promise<TaskChange | undefined> {
    const form = await this.carePlan.formOf(task);
    if (!(await this.stack.isShown(this))) return undefined;
    const result = await this.navigation.modal('ClinicalForms', {
      concept: [form],
      patient: task,
      tasks: true,
      keep: () => this.carePlan.keepForm(task, form),
    });
    if (result?.type === 'submit') return { newStatus, entry: result.data[0], outcomes: result.outcome };
    // A draft leaves the task where it is.
    if (result?.type === 'save') return { newStatus: task.currentStatus, entry: result.data[0] };
    return undefined;
  }

  private async updateTask(task: CarePlanTask, change: TaskChange) {
    const done = await this.carePlan.update(task, change);
    if (!done || !(await this.stack.isShown(this))) return;
    await this.navigation.pop();
    this.dialogs.toast(done.result);
  }

  private async getPatientTask(): Promise<Record<'D' | 'P', TaskRow[]>> {
    const tasks = inOrder(await this.carePlan.read());
    return {
      D: byDay(tasks).flatMap(({ day, tasks }) => rowsOf(this.resource.getFormattedDate(day), tasks)),
      P: groupBy(tasks, ({ patientId }) => String(patientId)).flatMap((tasks) =>
        rowsOf(tasks[0].patientInfo?.patientName, tasks),
      ),
    };
  }
}
