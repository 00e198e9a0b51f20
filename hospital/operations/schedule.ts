import { failure, success, type Call, type Operations } from '../operation.ts';

interface AvailabilityQuery {
  practitionerId: string;
  facilityId: string;
  dates: string[];
  clinicCode?: string;
}

export const schedule = {
  getavailability({ body }: Call<AvailabilityQuery>, { calendar, content }) {
    const { practitionerId, facilityId, dates, clinicCode } = body;
    const facility = content.facilityServices.facilities.find((one) => one.facilityId === facilityId);
    const doctor = facility?.practitioners.find(({ resourceId }) => resourceId === practitionerId);
    if (!doctor) return failure('This doctor does not work at this hospital.');
    const slots = dates.map((date) => {
      const clinics = Object.entries(calendar.freeTimes(doctor, facilityId, date))
        .filter(([code]) => !clinicCode || code === clinicCode)
        .map(([code, times]) => [code, times.map((time) => `${time},`).join('')]);
      return [date, Object.fromEntries(clinics)];
    });
    return success({ facilityId, slots: Object.fromEntries(slots) });
  },
} satisfies Operations;
