import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import dayjs from 'dayjs';
import { dayMark } from '../../../services/forms/day-marks';
import { DateControl } from './date-control';
import { FieldControl } from './field-control';

/** This moment, the same tomorrow, or any other. */
@Component({
  selector: 'date-time-segment-control',
  template: `
    <ion-segment [value]="dayMark(section())" (ionChange)="segment($event.detail.value)">
      <ion-segment-button value="now" (click)="segment('now')">{{ resource.labels.btn_form_now }}</ion-segment-button>
      <ion-segment-button [value]="tomorrow" (click)="segment(tomorrow)">{{
        resource.labels.btn_form_tomorrow
      }}</ion-segment-button>
    </ion-segment>
    <date-control [section]="section()" [topic]="topic()" [entry]="entry()" [name]="name()" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
    }
  `,
  imports: [DateControl, IonSegment, IonSegmentButton],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DateTimeSegmentControl extends FieldControl {
  protected readonly dayMark = dayMark;

  /** The back end knows it by two names. */
  protected get tomorrow() {
    return this.section().codify === 'Y' ? 'tomorrow' : 'bcd';
  }

  /** The strip tells of a swipe too, but not of a second tap some minutes later. */
  protected segment(day: unknown) {
    this.section().selectedDay = String(day);
    this.section().selected = dayjs()
      .add(day === 'now' ? 0 : 24, 'hour')
      .toISOString();
  }
}
