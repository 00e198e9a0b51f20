import { Refusal, success, type Call, type Operations } from '../operation.ts';
import { addRequest, removeRequest } from '../requests.ts';

export const appointmentRequests = {
  request({ account, body }) {
    addRequest(account, 'APPT', body);
    return success();
  },
} satisfies Operations;

export const requests = {
  list({ account }) {
    return account.requests;
  },

  dismissRequest({ account, body }: Call<{ requestId: string }>) {
    removeRequest(account, body.requestId);
    return success();
  },

  /** Help is sent from one of the group's hospitals. */
  sos({ account, body }: Call<{ facilityId: string }>, { content }) {
    const { facilities } = content.facilities;
    if (!facilities.some(({ facilityId }) => facilityId === body.facilityId))
      throw new Refusal('We don’t know this hospital.', 404);
    addRequest(account, 'SOS', body);
    return success();
  },
} satisfies Operations;
