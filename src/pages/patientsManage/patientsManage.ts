import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { TermsAgreement } from '../../components/terms-agreement';
import { UI } from '../../components/ui';
import type { HospitalRecord, ProfileToLink } from '../../records/linking';
import type { LinkedPatient } from '../../records/person';
import { ServiceFailure, type ServiceReply } from '../../records/service';
import { BackEnd } from '../../services/back-end';
import { Dialogs } from '../../services/dialogs';
import { Navigation } from '../../services/navigation';
import { SavedSignIn } from '../../services/saved-sign-in';
import { Session } from '../../services/session';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';

interface Choice {
  record: HospitalRecord;
  /** Empty: the record isn't to be linked. */
  relationshipType: string;
}

/** Links hospital records of a mobile number to the account, each with a relationship to its holder. */
@Component({
  selector: 'page-patients-manage',
  templateUrl: 'patientsManage.html',
  imports: [UI, TermsAgreement],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PatientsManage implements OnInit {
  mobileNo = '';
  /** The one-time code that proves somebody else's number; the account's own is proved by its PIN. */
  otp?: string;

  protected readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  private readonly saved = inject(SavedSignIn);
  private readonly session = inject(Session);

  protected readonly relationList = this.resource.getLocalizedMasterList('RELATIONSHIP_TYPE');
  protected state: 'fetching' | 'choosing' | 'saving' | 'noPatient' | 'noLinkPatient' = 'fetching';
  /** The records that aren't linked yet. */
  protected choices: Choice[] = [];
  protected terms = false;

  ngOnInit() {
    void this.getHisPatients();
  }

  protected async save() {
    const { msg_select_one, err_agree_terms } = this.resource.labels;
    const profilesToLink = this.choices
      .filter((choice) => choice.relationshipType)
      .map((choice) => this.profile(choice));
    if (!profilesToLink.length) void this.dialogs.toast(msg_select_one);
    else if (!this.terms) this.resource.showError(err_agree_terms);
    else await this.link(profilesToLink);
  }

  private async getHisPatients() {
    try {
      const path = `${this.resource.method_persons}/getHisPatients`;
      const reply = await this.backEnd.call<ServiceReply<HospitalRecord[]> | null>('user', path, await this.request());
      if (!Array.isArray(reply?.data)) throw new ServiceFailure(reply?.message);
      this.offer(reply.data);
    } catch (error) {
      this.resource.showError(error);
      void this.navigation.pop(this);
    }
  }

  private async request() {
    const { mobileNo: mobile, otp } = this;
    const { default_isd_code, entity_isd_code } = this.resource;
    const record = otp === undefined ? await this.saved.read() : undefined;
    if (otp === undefined && !record) throw new ServiceFailure();
    const countryCode = record?.countryCode || default_isd_code;
    const idValue = countryCode === entity_isd_code ? mobile : countryCode + mobile;
    return { idType: 'M', idValue, mobile, countryCode, pin: record?.pin, otp };
  }

  private offer(records: HospitalRecord[]) {
    const isLinked = ({ patientUhid }: HospitalRecord) =>
      this.resource.linkedPatients.some(({ uhid }) => sameId(uhid, patientUhid));
    this.choices = records.filter((record) => !isLinked(record)).map((record) => ({ record, relationshipType: '' }));
    if (!records.length) this.state = 'noPatient';
    else this.state = this.choices.length ? 'choosing' : 'noLinkPatient';
  }

  private async link(profilesToLink: ProfileToLink[]) {
    const { personId, appConfig, method_persons } = this.resource;
    const samePerson = this.session.watch();
    this.state = 'saving';
    try {
      const body = { entityId: appConfig?.entityId, personId, profilesToLink };
      const linked = await this.backEnd.perform<LinkedPatient[]>('user', `${method_persons}/link`, body);
      if (linked && samePerson()) this.resource.linkedPatients = linked;
      if (this.navigation.isOnTop(this)) await this.navigation.returnHome('MYABT');
    } catch (error) {
      this.resource.showError(error);
      this.state = 'choosing';
    }
  }

  private profile({ record, relationshipType }: Choice): ProfileToLink {
    return {
      uhid: record.patientUhid,
      facilityId: record.facilityId,
      patientName: record.patientName,
      dob: record.birthDate,
      gender: record.gender,
      relationshipType,
      mobile: this.mobileNo,
      imageUrl: '',
    };
  }
}
