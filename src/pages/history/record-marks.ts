import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon } from '../../components/icon';
import { recordIcon } from '../../components/record-icon';
import type { Visit } from '../../records/visit';
import { Resource } from '../resource/resource';

/** Tells which kinds of reports there are of a visit. */
@Component({
  selector: 'record-marks',
  template: `
    @for (kind of kinds; track kind.type) {
      @if (visit()[kind.type]) {
        <span class="tile" role="img" [attr.aria-label]="nameOf(kind.category)">
          <app-icon [name]="recordIcon(kind.type)" />
        </span>
      } @else if (hasAny) {
        <span class="tile none"><app-icon [name]="recordIcon(kind.type)" /></span>
      }
    }
    @if (!hasAny) {
      <small>{{ resource.labels.msg_no_reports }}</small>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      margin-top: 10px;
    }

    .none {
      background: none;
      color: var(--line);
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class RecordMarks {
  readonly visit = input.required<Visit>();
  protected readonly resource = inject(Resource);
  protected readonly recordIcon = recordIcon;
  protected readonly kinds = [
    { type: 'LBIN', category: 'LAB' },
    { type: 'RDIN', category: 'RAD' },
    { type: 'CLNT', category: 'CLN' },
  ] as const;

  protected get hasAny() {
    return this.kinds.some(({ type }) => this.visit()[type]);
  }

  protected nameOf(category: string) {
    return this.resource.getReportTypeName(category);
  }
}
