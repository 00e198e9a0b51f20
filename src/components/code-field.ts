import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Resource } from '../pages/resource/resource';

/** Takes the one-time code that has been sent to a mobile number. What asks for another code stands inside. */
@Component({
  selector: 'code-field',
  template: `
    <p class="note info">
      <bdi>{{ note() ?? resource.labels.msg_otp_alert }}</bdi> <bdi dir="ltr">{{ number() }}</bdi>
    </p>
    <label class="field">
      {{ resource.labels.frm_otp }}
      <input
        type="tel"
        autocomplete="one-time-code"
        [required]="required()"
        [placeholder]="placeholder()"
        [(ngModel)]="code"
      />
    </label>
    <ng-content />
  `,
  styles: ':host { display: contents; }',
  imports: [FormsModule],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class CodeField {
  readonly code = model<string>();
  /** Where the code has gone, as it shall be read. */
  readonly number = input('');
  /** Tells why a code is needed, in other words than the usual ones. */
  readonly note = input<string>();
  readonly required = input(false, { transform: booleanAttribute });
  readonly placeholder = input('');
  protected readonly resource = inject(Resource);
}
