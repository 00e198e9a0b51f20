import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { FeedbackBody, VisitFeedback } from '../../records/feedback';
import type { FilledForm, FormDefinition, FormPatient } from '../../records/form';
import type { Visit } from '../../records/visit';
import { BackEnd } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { OnceOnly } from '../errands/once-only';
import { Unsent } from '../errands/unsent';
import { FormAttachments } from '../forms/attachments';
import { formContent } from '../forms/form-content';
import { sentForm } from '../forms/sent-form';
import { tidyForm } from '../forms/tidy-form';
import { Dialogs } from '../navigation/dialogs';

/** Two patients may have a visit with the same number. */
const feedbackSubject = ({ patientId, encounterId }: Visit) => `feedback/${patientId}/${encounterId}`;

/** What patients say about their visits. */
@Injectable({ providedIn: 'root' })
export class VisitFeedbacks {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly dialogs = inject(Dialogs);
  private readonly errands = inject(Errands);
  private readonly onceOnly = inject(OnceOnly);
  private readonly attachments = inject(FormAttachments);
  private readonly unsent = inject(Unsent);

  isSending(visit: Visit): boolean {
    return this.errands.isRunning(feedbackSubject(visit));
  }

  /** The form to fill in, as far as that has been done, or the one that the hospital has. */
  async read(visit: Visit): Promise<VisitFeedback> {
    const { patientId, encounterId } = visit;
    const feedback = await this.dialogs.whileLoading(this.resource.labels.msg_loading_form, () =>
      this.ask({ patientId, encounterId }),
    );
    const kept = await this.unsent.of<FormDefinition>(feedbackSubject(visit));
    if (kept && !feedback?.isComplete) return { feedbackForm: kept };
    tidyForm(feedback?.feedbackForm);
    return feedback ?? {};
  }

  /** Keeps a form with answers in it. */
  keep(visit: Visit, form: FormDefinition) {
    void this.unsent.keep(feedbackSubject(visit), form);
  }

  send(visit: Visit & FormPatient, filled: FilledForm) {
    const { labels } = this.resource;
    const body = feedbackBody(visit, filled);
    const subject = feedbackSubject(visit);
    return this.errands.runAside({
      subject,
      about: [this.resource.getPatientName(visit.patientId), this.resource.getFormattedDate(visit.admnDate)],
      title: labels.ttl_feedback,
      news: labels.msg_feedback_success,
      kept: labels.msg_form_kept,
      send: async () => {
        await this.unsent.send(subject, filled.data[0].noteContent, () =>
          this.dialogs.whileLoading(labels.msg_saving_form, () =>
            this.onceOnly.perform(this.path('recordFeedback'), body, () => this.isRecorded(body)),
          ),
        );
        await this.attachments.release(filled.data);
      },
    });
  }

  /** Whether the hospital has the feedback as it was sent: a relative may have given another one. */
  private async isRecorded({ patientId, encounterId, form }: FeedbackBody): Promise<boolean> {
    const feedback = await this.ask({ patientId, encounterId });
    return !!feedback?.isComplete && formContent(feedback.feedbackForm) === formContent(form.clinicalNote);
  }

  private ask(visit: Pick<Visit, 'patientId' | 'encounterId'>) {
    return this.backEnd.ask<VisitFeedback>('user', this.path('getFeedback'), visit);
  }

  private path(operation: string) {
    return `${this.resource.method_services}/${operation}`;
  }
}

function feedbackBody(visit: Visit & FormPatient, { data, topicOutcome, outcome }: FilledForm): FeedbackBody {
  const { patientId, facilityId, encounterId } = visit;
  const { practitionerId, mobileNumber, patientInfo, specialtyCode, admnDate, dischargeDate, patientClass } = visit;
  return {
    patientId,
    facilityId,
    encounterId,
    visitDetail: {
      practitionerId,
      mobileNumber,
      patientInfo,
      specialtyCode,
      admnDate,
      dischargeDate,
      patientClass,
    },
    form: {
      clinicalNote: data[0] ? sentForm(data[0].noteContent) : null,
      topicOutcomes: topicOutcome.length ? topicOutcome : null,
      outcomes: outcome.length ? outcome : null,
    },
  };
}
