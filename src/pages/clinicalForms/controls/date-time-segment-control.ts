import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import dayjs from 'dayjs';
import { DateControl } from './date-control';
import { FieldControl } from './field-control';

/** This moment, the same tomorrow, or any other. */
@Component({
  selector: 'date-time-segment-control',
  template: `
    <ion-segment [value]="section().selectedDay">
      <ion-segment-button value="now" (click)="segment('now', 0)">Now</ion-segment-button>
      <ion-segment-button [value]="tomorrow" (click)="segment(tomorrow, 24)">Tomorrow</ion-segment-button>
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
  /** The back end knows it by two names. */
  protected get tomorrow() {
    return this.section().codify === 'Y' ? 'tomorrow' : 'bcd';
  }

  protected segment(day: string, hours: number) {
    this.section().selectedDay = day;
    this.section().selected = dayjs().add(hours, 'hour').toISOString();
  }
}
