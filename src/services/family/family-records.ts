import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { HospitalRecord, ProfileToLink } from '../../records/linking';
import type { LinkedPatient, SignInResult } from '../../records/person';
import type { NewPatientBody, RegistrationResult } from '../../records/registration';
import { ServiceFailure, type ServiceReply, Unanswered } from '../../records/service';
import { calendarDate } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { found } from '../../values/search';
import { tidyList } from '../../values/tidy-list';
import { accepted, BackEnd, refusal } from '../calls/back-end';
import { Errands, Told } from '../calls/errands';
import { OnceOnly } from '../calls/once-only';
import { Renewal } from '../calls/renewal';
import { Session } from '../calls/session';
import { Unsent } from '../calls/unsent';
import { Dialogs } from '../navigation/dialogs';
import { PageStack } from '../navigation/page-stack';
import type { BegunPayment } from '../payment/begun-payments';
import { GatewayCheckout, type Payment } from '../payment/gateway-checkout';

/** The number and what proves that its records may be seen: the account's PIN, or a one-time code. */
export interface RecordSearch {
  idType: 'M';
  idValue: string;
  mobile: string;
  countryCode: string;
  pin?: string;
  otp?: string;
}

const REGISTRATION = 'registration';

/** What an errand is about that registers this patient. */
export const registrationSubject = (firstName: string, familyName: string) => `registration/${firstName} ${familyName}`;

export const LINKING = 'records/link';

export const recordSubject = ({ personid }: LinkedPatient) => `records/${personid}`;

/** The family's hospital records in the account: adding one, removing one, its picture. Each change is an errand. */
@Injectable({ providedIn: 'root' })
export class FamilyRecords {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);
  private readonly errands = inject(Errands);
  private readonly checkout = inject(GatewayCheckout);
  private readonly dialogs = inject(Dialogs);
  private readonly stack = inject(PageStack);
  private readonly onceOnly = inject(OnceOnly);
  private readonly renewal = inject(Renewal);
  /** Keeps a refused patient in the form, which is sent once more. */
  private keepRefused?: () => void;
  private readonly unsent = inject(Unsent);

  /** The records that the hospital holds for a mobile number. */
  async find(search: RecordSearch): Promise<HospitalRecord[]> {
    const path = `${this.resource.method_persons}/getHisPatients`;
    const reply = await this.backEnd.call<ServiceReply<HospitalRecord[]> | null>('user', path, search);
    const records = reply?.data;
    if (!Array.isArray(records) || (!records.length && reply?.status !== 'SUCCESS')) throw refusal(reply);
    return tidyList(records);
  }

  link(profilesToLink: ProfileToLink[]) {
    const { personId, appConfig, labels } = this.resource;
    const body = { entityId: appConfig?.entityId, personId, profilesToLink };
    return this.errands.run({
      subject: LINKING,
      about: profilesToLink.map(({ patientName }) => patientName),
      title: labels.ttl_managelink,
      news: labels.msg_records_linked,
      send: async () => {
        const renew = this.listRenewal();
        const areLinked = (records: LinkedPatient[]) =>
          profilesToLink.every(({ uhid }) => records.some((record) => sameId(record.uhid, uhid)));
        renew(await this.perform('link', body, (records) => (areLinked(records) ? { data: records } : undefined)));
      },
    });
  }

  unlink(patient: LinkedPatient) {
    const { personId } = this.resource;
    const { personid: linkedPersonId } = patient;
    return this.errands.runAside({
      subject: recordSubject(patient),
      about: [patient.personname],
      title: this.resource.labels.btn_remove,
      deed: 'unlink',
      news: this.resource.labels.msg_record_unlinked,
      send: async () => {
        const samePerson = this.session.watch();
        const isOther = ({ personid }: LinkedPatient) => !sameId(personid, linkedPersonId);
        const body = { personId, linkedPersonId };
        await this.perform('remove', body, (records) => (records.every(isOther) ? {} : undefined));
        if (samePerson()) this.resource.linkedPatients = this.resource.linkedPatients.filter(isOther);
      },
    });
  }

  changePicture(patient: LinkedPatient, picture: Blob) {
    const { labels, method_persons } = this.resource;
    return this.errands.runAside({
      subject: recordSubject(patient),
      about: [patient.personname],
      title: labels.btn_change_picture,
      deed: 'picture',
      news: labels.msg_upload_success,
      send: async () => {
        void this.dialogs.toast(labels.msg_uploading);
        const texts = { filename: 'random.png', personId: patient.personid };
        const reply = await this.backEnd.upload<ServiceReply<{ filePublicLink?: string }> | null>(
          `${method_persons}/photo`,
          picture,
          'random.png',
          texts,
        );
        const address = accepted(reply)?.filePublicLink;
        if (!address) throw new ServiceFailure();
        for (const one of this.resource.linkedPatients)
          if (sameId(one.personid, patient.personid)) one.imageurl = address;
      },
    });
  }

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
    return this.registration(newPatient, async () => ({
      response: await this.perform<RegistrationResult>('registerNewPatient', newPatient, find, name),
    }));
  }

  /**
   * The back end registers the patient by itself once the fee has been paid. One whose payment was on its way comes first:
   * nobody can tell a corrected name from another patient, unless the user has seen the first one among the records.
   */
  payAndRegister(newPatient: NewPatientBody, amount: string | number | undefined, seen: LinkedPatient[]) {
    const payment = {
      requestType: 'PATREGN',
      matter: REGISTRATION,
      amount,
      patientId: null,
      linkedPersonId: null,
      formPatientId: 'NEWREG',
      request: newPatient,
      staysOpen: true,
    } as const;
    const pay = async (): Promise<Payment<RegistrationResult>> => {
      const paid = await this.checkout.pay<RegistrationResult>(payment);
      const earlier = paid.earlier && seen.find(({ uhid }) => sameId(uhid, paid.response?.uhid));
      return earlier && !isSame(earlier, newPatient) ? pay() : paid;
    };
    return this.registration(newPatient, pay);
  }

  private registration(newPatient: NewPatientBody, register: () => Promise<Payment<RegistrationResult>>) {
    const subject = registrationSubject(newPatient.firstName, newPatient.familyName);
    return this.errands.run({
      subject,
      about: [`${newPatient.firstName} ${newPatient.familyName}`],
      title: this.resource.labels.msg_register_new_patient,
      news: this.resource.labels.msg_patient_registered,
      send: async () => {
        this.keepRefused?.();
        const samePerson = this.session.watch();
        const renew = this.listRenewal();
        const { response, earlier } = await this.unsent
          .send(REGISTRATION, newPatient, register)
          .catch((reason) => this.giveUp(subject, reason));
        renew(response?.linkedPatients, !earlier);
        if (!samePerson()) return undefined;
        if (response?.regnCount) this.resource.person_context.limits = { regn: response.regnCount };
        return earlier ? this.tellRegistered(response?.uhid, newPatient, subject, earlier) : response?.uhid;
      },
    });
  }

  /** Brings the number only if this is the patient in the form. The form of another one stays open. */
  private async tellRegistered(uhid: string | undefined, wanted: NewPatientBody, subject: string, paid: BegunPayment) {
    const record = this.resource.linkedPatients.find((one) => sameId(one.uhid, uhid));
    const title = this.resource.labels.msg_register_new_patient;
    await this.checkout.tellPaid(paid, { subject, title, patient: record?.personname });
    if (record && !hasName(record, wanted) && !hasBirthday(record, wanted)) throw new Told();
    return record && isSame(record, wanted) ? uhid : undefined;
  }

  /**
   * Nobody shall find a patient whom they have seen refused in the form days later, when they register another one: it
   * ends as they leave. Who wasn't judged at all, or refused when the writer had gone on, waits there.
   */
  private async giveUp(subject: string, reason: unknown): Promise<never> {
    const isJudged = reason instanceof ServiceFailure && !(reason instanceof Unanswered) && !reason.isUnauthorized;
    const isRefused = isJudged && !!reason.message;
    if ((isRefused || reason instanceof Told) && (await this.stack.isShownWith(subject)))
      this.keepRefused = await this.stack.onLeave(() => void this.unsent.forget(REGISTRATION));
    throw reason;
  }

  /**
   * Ask for it before the call: it takes the new list, unless somebody else has signed in meanwhile. If the list has been
   * changed otherwise since the new one was made, only the records that are new to the app come to it.
   */
  private listRenewal() {
    const samePerson = this.session.watch();
    const before = this.resource.linkedPatients;
    return (answer: unknown, isRecent = true) => {
      if (!samePerson() || !Array.isArray(answer)) return;
      const patients = tidyList<LinkedPatient>(answer);
      const now = this.resource.linkedPatients;
      const known = [...before, ...now].map(({ personid }) => String(personid));
      const added = patients.filter(({ personid }) => !known.includes(String(personid)));
      this.resource.linkedPatients = isRecent && now === before ? patients : [...now, ...added];
    };
  }

  /** Without a good answer, the records tell that the account has by then. */
  private perform<Data>(
    operation: string,
    body: object,
    find: (records: LinkedPatient[], account: SignInResult) => { data?: Data } | undefined,
    name?: string,
  ): Promise<Data | undefined> {
    const look = async () => {
      const account = await this.renewal.latest();
      if (!account) throw new ServiceFailure();
      return find(tidyList(account.linkedPatients), account);
    };
    return this.onceOnly.perform(`${this.resource.method_persons}/${operation}`, body, look, name);
  }
}

const hasName = ({ personname }: LinkedPatient, { firstName }: NewPatientBody) => found(String(personname), firstName);
const hasBirthday = (record: LinkedPatient, { dob }: NewPatientBody) => calendarDate(record.dob) === dob;
const isSame = (record: LinkedPatient, patient: NewPatientBody) =>
  hasName(record, patient) && hasBirthday(record, patient);
