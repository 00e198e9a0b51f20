import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FieldControl } from './field-control';
import { SelectControl } from './select-control';

/** A choice, and a line for what it doesn't say. */
@Component({
  selector: 'select-input-control',
  template: `
    <select-control [section]="section()" [topic]="topic()" [entry]="entry()" [name]="name()" />
    <div class="field">
      <input type="text" [attr.aria-labelledby]="name()" [(ngModel)]="section().selectedOther" />
    </div>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  imports: [FormsModule, SelectControl],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SelectInputControl extends FieldControl {}
