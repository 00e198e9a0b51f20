import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { ProtectedStore } from '../../platform/protected-store';
import type { UpcomingAppointment } from '../../records/appointment';
import { type Id, sameId } from '../../values/lookups';

const KEY = 'patientappointments';

interface Copy {
  /** Whose they are. */
  personId: string;
  appointments: UpcomingAppointment[];
}

/** The appointments that were listed last, for times without a connection. They go when somebody signs out or in. */
@Injectable({ providedIn: 'root' })
export class AppointmentsCopy {
  private readonly store = inject(ProtectedStore);
  private readonly resource = inject(Resource);
  private changes = 0;

  /** Nobody else's, even if the phone couldn't delete them. */
  async read(): Promise<UpcomingAppointment[]> {
    const { personId } = this.resource;
    try {
      const copy: Partial<Copy> = JSON.parse((await this.store.get(KEY)) ?? '{}');
      return copy.appointments && sameId(copy.personId, personId) ? copy.appointments : [];
    } catch (error) {
      console.warn('The stored appointments can’t be read.', error);
      return [];
    }
  }

  /** Ask for it before the list is read: a list from before a change doesn't undo that. */
  writer() {
    const { changes } = this;
    return (appointments: UpcomingAppointment[]) => {
      if (changes !== this.changes) return;
      this.store
        .set(KEY, JSON.stringify({ personId: this.resource.personId, appointments }))
        .catch((error) => console.warn('The appointments will not be there without a connection.', error));
    };
  }

  /** Brings the list in step with what the hospital has done, if it is still that person's. */
  async change(owner: Id, edit: (appointments: UpcomingAppointment[]) => UpcomingAppointment[]) {
    this.changes++;
    const changed = (text: string) => {
      const { personId, appointments }: Copy = JSON.parse(text);
      return sameId(personId, owner) ? JSON.stringify({ personId, appointments: edit(appointments) }) : text;
    };
    await this.store
      .update(KEY, changed)
      .catch((error) => console.warn('The stored appointments are those from before the change.', error));
  }

  remove(): Promise<void> {
    return this.store.remove(KEY);
  }
}
