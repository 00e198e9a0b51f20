import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { controlsOf } from '../../../services/forms/fields';
import { tidyList } from '../../../values/tidy-list';
import { FieldControl } from './field-control';

/** A text of several lines; prepared ones can take its place. */
@Component({
  selector: 'long-text-control',
  template: `
    <div class="field">
      <textarea
        rows="8"
        [placeholder]="resource.labels.frm_form_text"
        [attr.aria-labelledby]="name()"
        [(ngModel)]="section().selected"
      ></textarea>
    </div>
    @if (templates.length) {
      <ion-select
        aria-label="Prepared texts"
        [cancelText]="resource.labels.btn_cancel"
        [okText]="resource.labels.btn_ok"
        [ngModel]="section().selected"
        (ngModelChange)="choose($event)"
      >
        @for (template of templates; track template) {
          <ion-select-option [value]="template.content ?? ''">{{ template.title }}</ion-select-option>
        }
      </ion-select>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  imports: [FormsModule, IonSelect, IonSelectOption],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class LongTextControl extends FieldControl {
  protected get templates() {
    return tidyList(controlsOf(this.section()).templates);
  }
}
