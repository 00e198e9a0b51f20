import { success, type Operations } from '../operation.ts';
import { addRequest } from '../requests.ts';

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
} satisfies Operations;
