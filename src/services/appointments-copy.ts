import { inject, Injectable } from '@angular/core';
import { ProtectedStore } from '../platform/protected-store';
import type { UpcomingAppointment } from '../records/appointment';

const KEY = 'patientappointments';

/** The appointments that were listed last, for times without a connection. They go when somebody signs out or in. */
@Injectable({ providedIn: 'root' })
export class AppointmentsCopy {
  private readonly store = inject(ProtectedStore);

  async read(): Promise<UpcomingAppointment[]> {
    try {
      const text = await this.store.get(KEY);
      return text ? JSON.parse(text) : [];
    } catch (error) {
      console.warn('The stored appointments can’t be read.', error);
      return [];
    }
  }

  write(appointments: UpcomingAppointment[]) {
    this.store
      .set(KEY, JSON.stringify(appointments))
      .catch((error) => console.warn('The appointments will not be there without a connection.', error));
  }

  remove(): Promise<void> {
    return this.store.remove(KEY);
  }
}
