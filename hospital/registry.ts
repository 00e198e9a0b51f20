import type { Operations } from './operation.ts';
import { appointments } from './operations/appointments.ts';
import { booking } from './operations/booking.ts';
import { content } from './operations/content.ts';
import { documents } from './operations/documents.ts';
import { enquiries } from './operations/enquiries.ts';
import { feedback } from './operations/feedback.ts';
import { forms, formUploads } from './operations/forms.ts';
import { linkedPatients } from './operations/linked-patients.ts';
import { offerRequests } from './operations/offer-requests.ts';
import { payments } from './operations/payments.ts';
import { persons } from './operations/persons.ts';
import { reportPdf } from './operations/report-pdf.ts';
import { appointmentRequests, requests } from './operations/requests.ts';
import { schedule } from './operations/schedule.ts';
import { security } from './operations/security.ts';
import { tasks } from './operations/tasks.ts';
import { visits } from './operations/visits.ts';

/**
 * Who may call: the app itself (its entity token), a signed-in person (the bearer token too),
 * a person at the clinical repository (the repository's own bearer token alone), or anybody.
 */
export type Level = 'entity' | 'user' | 'repository' | 'open';

/** Every operation that the hospital answers. Several tables may share a route. */
export const subjects: { route: string; level: Level; operations: Operations }[] = [
  { route: 'api/content', level: 'entity', operations: content },
  { route: 'api/security', level: 'entity', operations: security },
  { route: 'api/persons', level: 'user', operations: persons },
  { route: 'api/persons', level: 'user', operations: linkedPatients },
  { route: 'api/persons', level: 'user', operations: documents },
  { route: 'api/persons', level: 'user', operations: reportPdf },
  { route: 'api/appointments', level: 'user', operations: booking },
  { route: 'api/appointments', level: 'user', operations: appointments },
  { route: 'api/appointments', level: 'user', operations: appointmentRequests },
  { route: 'api/services', level: 'user', operations: requests },
  { route: 'api/services', level: 'user', operations: enquiries },
  { route: 'api/services', level: 'user', operations: offerRequests },
  { route: 'api/services', level: 'user', operations: feedback },
  { route: 'api/activity', level: 'user', operations: tasks },
  { route: 'api/activity', level: 'user', operations: forms },
  { route: 'api/workflow', level: 'user', operations: formUploads },
  { route: 'schedule/api/schedules', level: 'open', operations: schedule },
  { route: 'repo/api/visits', level: 'repository', operations: visits },
  { route: 'api/payments', level: 'user', operations: payments },
];
