import type { FieldOutcome, FormDefinition, FormPatientInfo, TopicOutcome } from './form';
import type { Visit } from './visit';

/** What a patient thinks of a visit, or the form to say it. */
export interface VisitFeedback {
  isComplete?: boolean;
  /** Filled where the feedback is complete. */
  feedbackForm?: FormDefinition;
  recordedDttm?: string;
}

/** A visit's filled feedback form on its way to the hospital. */
export interface FeedbackBody extends Pick<Visit, 'patientId' | 'facilityId' | 'encounterId'> {
  visitDetail: { patientInfo?: FormPatientInfo } & Pick<
    Visit,
    'practitionerId' | 'mobileNumber' | 'specialtyCode' | 'admnDate' | 'dischargeDate' | 'patientClass'
  >;
  form: {
    clinicalNote: FormDefinition | null;
    topicOutcomes: TopicOutcome[] | null;
    outcomes: FieldOutcome[] | null;
  };
}
