import type { FeedbackBody } from '../../src/records/feedback.ts';
import type { Account } from '../accounts.ts';
import { chartFor } from '../charts/chart.ts';
import { requireAnswers, requireAttachments } from '../forms/checks.ts';
import { failure, Refusal, success, type Call, type Operations } from '../operation.ts';
import type { State } from '../state.ts';

type VisitId = Pick<FeedbackBody, 'patientId' | 'encounterId'>;

export const feedback = {
  getFeedback({ account, body }: Call<VisitId>, state) {
    return success(feedbackOf(account, body, state));
  },

  recordFeedback({ account, body }: Call<FeedbackBody>, state) {
    const feedback = feedbackOf(account, body, state);
    const { clinicalNote } = body.form;
    if (feedback.isComplete) return failure('You have told us about this visit already. Thank you!');
    if (!clinicalNote) return failure('The form is empty.');
    requireAnswers(clinicalNote);
    requireAttachments(clinicalNote, body.patientId, state.attachments);
    Object.assign(feedback, { isComplete: true, feedbackForm: clinicalNote, recordedDttm: new Date().toISOString() });
    return success();
  },
} satisfies Operations;

function feedbackOf(account: Account, { patientId, encounterId }: VisitId, state: State) {
  const feedback = chartFor(account, patientId, state).feedback.get(encounterId);
  if (!feedback) throw new Refusal('We don’t know this visit.', 404);
  return feedback;
}
