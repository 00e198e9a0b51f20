import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { Practitioner, Weekday } from '../../records/content';
import { Avatar } from '../avatar';
import { Icon } from '../icon';

/** The letters are the same in every language. */
const WEEK: [day: Weekday, letter: string][] = [
  ['mon', 'M'],
  ['tue', 'T'],
  ['wed', 'W'],
  ['thu', 'T'],
  ['fri', 'F'],
  ['sat', 'S'],
  ['sun', 'S'],
];

/** A doctor in a list, with the weekdays on which they work. */
@Component({
  selector: 'doctor-card',
  templateUrl: 'doctor-card.html',
  styleUrl: 'doctor-card.css',
  imports: [Avatar, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class DoctorCard {
  readonly doctor = input.required<Practitioner>();
  /** Only a calendar stands in their place. */
  readonly hidesDays = input(false);
  protected readonly resource = inject(Resource);

  /** Every day with whether the doctor works then; a day of which nothing is known has no letter. */
  protected get week() {
    const days = this.doctor().schedulerControls?.daysAvailable;
    return (
      days &&
      WEEK.map(([day, letter]) => {
        const stated = String(days[day]);
        return { letter: ['true', 'false'].includes(stated) ? letter : '', works: stated === 'true' };
      })
    );
  }
}
