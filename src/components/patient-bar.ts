import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Avatar } from './avatar';

/** Below the `page-header`: whom the page is about, in sight while the rest scrolls. */
@Component({
  selector: 'patient-bar',
  template: `
    <app-avatar class="small" [name]="name()" [picture]="picture()" />
    <div class="text">
      @if (name(); as name) {
        <h2>{{ name }}</h2>
      }
      <small>{{ uhid() }}</small>
    </div>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: 12px;
      padding: 10px calc(16px + var(--side));
      border-bottom: 1px solid var(--line);
      background: var(--card);
    }

    h2 {
      line-height: 1.25;
    }

    small {
      display: block;
    }
  `,
  imports: [Avatar],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PatientBar {
  readonly name = input<string>();
  readonly uhid = input<string>();
  readonly picture = input<string | null>();
}
