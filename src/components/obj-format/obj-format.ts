import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import type { LabelledEntry, MedicalReport } from '../../records/report';
import { dateText } from '../../values/dates';

dayjs.extend(advancedFormat);
const longDate = dateText('dddd, Do MMM YYYY h:mm a');

/** A report whose lines stand in its record, each a label and a value, in up to three blocks. */
@Component({
  selector: 'obj-format',
  template: `
    @for (block of blocks(); track block.name) {
      <div [class]="'card ' + block.name + '-cont'">
        @for (line of block.lines; track $index) {
          <div [class]="'fact ' + block.name">
            <span [class]="block.name + '-title'"
              ><bdi>{{ line.label }}</bdi></span
            >
            <span [class]="block.name + '-content'"
              ><bdi>{{ line.text }}</bdi></span
            >
          </div>
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap);
    }

    .card:empty {
      display: none;
    }

    .fact > :first-child {
      max-width: 45%;
    }

    .meta-cont {
      background: none;
      padding-block: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ObjFormatComponent {
  readonly obj = input<Pick<MedicalReport, 'context' | 'data' | 'meta'>>();

  protected readonly blocks = computed(() => {
    const { context, data, meta } = this.obj() ?? {};
    const blocks = [
      { name: 'context', entries: context },
      { name: 'dat', entries: data },
      { name: 'meta', entries: meta },
    ];
    return blocks.flatMap(({ name, entries }) => (Array.isArray(entries) ? [{ name, lines: linesOf(entries) }] : []));
  });

  readonly isEmpty = computed(() => this.blocks().every(({ lines }) => !lines.length));
}

const linesOf = (entries: LabelledEntry[]) =>
  entries.filter((entry) => entry?.value).map(({ label, value, type }) => ({ label, text: textOf(value, type) }));

const textOf = (value: LabelledEntry['value'], type: string | undefined) =>
  type === 'date' ? longDate(String(value)) : String(value);
