import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { LinkedPatient, SignInResult } from '../../records/person';
import type { NewPatientBody, RegistrationResult } from '../../records/registration';
import { Refusal, Told } from '../../records/service';
import { calendarDate } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { found } from '../../values/search';
import { Errands } from '../errands/errands';
import { Unsent } from '../errands/unsent';
import { PageStack } from '../navigation/page-stack';
import { GatewayCheckout } from '../payment/gateway-checkout';
import { LinkedRecords } from './linked-records';

const REGISTRATION = 'registration';

type Registered = RegistrationResult | null | undefined;
type Take = (result: Registered, isRecent?: boolean) => LinkedPatient | undefined;

/** What an errand is about that registers this patient. */
export const registrationSubject = (firstName: string, familyName: string) => `registration/${firstName} ${familyName}`;

/** Makes somebody of the family a patient of a hospital, with a record that is linked to the account. */
@Injectable({ providedIn: 'root' })
export class Registrations {
  private readonly resource = inject(Resource);
  private readonly errands = inject(Errands);
  private readonly checkout = inject(GatewayCheckout);
  private readonly stack = inject(PageStack);
  private readonly records = inject(LinkedRecords);
  private readonly unsent = inject(Unsent);
  /** Keeps a refused patient in the form, which is sent once more. */
  private keepRefused?: () => void;

  /** A patient who couldn't be registered, or was refused when the writer had gone on. */
  async unregistered(): Promise<NewPatientBody | undefined> {
    const patient = await this.unsent.of<NewPatientBody>(REGISTRATION);
    // A late payment may have done it meanwhile: nobody shall pay for the same child again.
    const isThere = patient && this.resource.linkedPatients.some((record) => isSame(record, patient));
    return isThere ? undefined : patient;
  }

  /** Brings the new patient's hospital number, if there is one. */
  register(newPatient: NewPatientBody) {
    const known = this.resource.linkedPatients.map(({ personid }) => String(personid));
    const isNew = (record: LinkedPatient) => !known.includes(String(record.personid)) && isSame(record, newPatient);
    const find = (linkedPatients: LinkedPatient[], { limits }: SignInResult) => {
      const record = linkedPatients.find(isNew);
      return record && { data: { uhid: record.uhid, linkedPatients, regnCount: limits?.regn } };
    };
    // Whoever corrects anything else still means the same patient.
    const name = `${REGISTRATION}/${newPatient.firstName}/${newPatient.dob}`;
    return this.registration(newPatient, () =>
      this.records.perform<RegistrationResult>('registerNewPatient', newPatient, find, name),
    );
  }

  /** The back end registers the patient by itself once the fee has been paid. */
  payAndRegister(newPatient: NewPatientBody, amount: string | number | undefined) {
    const payment = {
      requestType: 'PATREGN',
      // Nobody can tell a corrected name from another patient.
      matter: REGISTRATION,
      amount,
      patientId: null,
      linkedPersonId: null,
      formPatientId: 'NEWREG',
      request: newPatient,
      staysOpen: true,
    } as const;
    const title = this.resource.labels.msg_register_new_patient;
    return this.registration(newPatient, (take) =>
      this.checkout.pay<RegistrationResult>(payment, (late) => ({ title, patient: take(late, false)?.personname })),
    );
  }

  /** @param register gets what takes over an earlier registration too. */
  private registration(newPatient: NewPatientBody, register: (take: Take) => Promise<Registered>) {
    const subject = registrationSubject(newPatient.firstName, newPatient.familyName);
    return this.errands.run({
      subject,
      about: [`${newPatient.firstName} ${newPatient.familyName}`],
      title: this.resource.labels.msg_register_new_patient,
      news: this.resource.labels.msg_patient_registered,
      send: async () => {
        this.keepRefused?.();
        const take = this.taker();
        const result = await this.unsent
          .send(REGISTRATION, newPatient, () => register(take))
          .catch((reason) => this.giveUp(subject, reason));
        return take(result)?.uhid;
      },
    });
  }

  /** Takes over what a registration has brought, and answers with the new patient's record. */
  private taker(): Take {
    const write = this.records.writer();
    return (result, isRecent) => {
      const { linkedPatients, regnCount, uhid } = result ?? {};
      write(linkedPatients, isRecent);
      if (regnCount) this.resource.person_context.limits = { regn: regnCount };
      return this.resource.linkedPatients.find((record) => sameId(record.uhid, uhid));
    };
  }

  /**
   * Nobody shall find a patient whom they have seen refused in the form days later, when they register another one: it
   * ends as they leave. Who wasn't judged at all, or refused when the writer had gone on, waits there.
   */
  private async giveUp(subject: string, reason: unknown): Promise<never> {
    if ((reason instanceof Refusal || reason instanceof Told) && (await this.stack.isShownWith(subject)))
      this.keepRefused = await this.stack.onLeave(() => void this.unsent.forget(REGISTRATION));
    throw reason;
  }
}

const hasName = ({ personname }: LinkedPatient, { firstName }: NewPatientBody) => found(String(personname), firstName);
const hasBirthday = (record: LinkedPatient, { dob }: NewPatientBody) => calendarDate(record.dob) === dob;
const isSame = (record: LinkedPatient, patient: NewPatientBody) =>
  hasName(record, patient) && hasBirthday(record, patient);
