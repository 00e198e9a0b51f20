import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import type { HospitalRecord, ProfileToLink } from '../../records/linking';
import type { LinkedPatient } from '../../records/person';
import { ServiceFailure, type ServiceReply } from '../../records/service';
import { sameId } from '../../values/lookups';
import { tidyList } from '../../values/tidy-list';
import { accepted, BackEnd, refusal } from '../calls/back-end';
import { Errands } from '../errands/errands';
import { Dialogs } from '../navigation/dialogs';
import { LinkedRecords } from './linked-records';

/** The number and what proves that its records may be seen: the account's PIN, or a one-time code. */
export interface RecordSearch {
  idType: 'M';
  idValue: string;
  mobile: string;
  countryCode: string;
  pin?: string;
  otp?: string;
}

export const LINKING = 'records/link';

export const recordSubject = ({ personid }: LinkedPatient) => `records/${personid}`;

/** The family's hospital records in the account: adding one, removing one, its picture. Each change is an errand. */
@Injectable({ providedIn: 'root' })
export class FamilyRecords {
  private readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly errands = inject(Errands);
  private readonly dialogs = inject(Dialogs);
  private readonly records = inject(LinkedRecords);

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
        const write = this.records.writer();
        const areLinked = (records: LinkedPatient[]) =>
          profilesToLink.every(({ uhid }) => records.some((record) => sameId(record.uhid, uhid)));
        write(await this.records.perform('link', body, (records) => areLinked(records) && { data: records }));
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
        const isOther = ({ personid }: LinkedPatient) => !sameId(personid, linkedPersonId);
        const body = { personId, linkedPersonId };
        await this.records.perform('remove', body, (records) => records.every(isOther));
        this.resource.linkedPatients = this.resource.linkedPatients.filter(isOther);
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
        this.dialogs.toast(labels.msg_uploading);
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
}
