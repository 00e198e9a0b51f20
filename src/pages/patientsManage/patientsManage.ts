import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { TermsAgreement } from '../../components/terms-agreement';
import { UI } from '../../components/ui';
import type { HospitalRecord, ProfileToLink } from '../../records/linking';
import { ServiceFailure } from '../../records/service';
import { SavedSignIn } from '../../services/calls/saved-sign-in';
import { Errands } from '../../services/errands/errands';
import { Failures } from '../../services/errands/failures';
import { FamilyRecords, LINKING, type RecordSearch } from '../../services/family/family-records';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { PageStack } from '../../services/navigation/page-stack';
import { sameId } from '../../values/lookups';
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
  private readonly records = inject(FamilyRecords);
  private readonly errands = inject(Errands);
  private readonly failures = inject(Failures);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);
  private readonly dialogs = inject(Dialogs);
  private readonly saved = inject(SavedSignIn);

  protected readonly relationList = this.resource.getLocalizedMasterList('RELATIONSHIP_TYPE');
  protected state: 'fetching' | 'choosing' | 'noPatient' | 'noLinkPatient' = 'fetching';
  /** The records that aren't linked yet. */
  protected choices: Choice[] = [];
  protected terms = false;

  readonly subject = LINKING;

  ngOnInit() {
    void this.getHisPatients();
  }

  protected get isSaving() {
    return this.errands.isRunning(LINKING);
  }

  protected async save() {
    const { msg_select_one, err_agree_terms } = this.resource.labels;
    const profilesToLink = this.choices
      .filter((choice) => choice.relationshipType)
      .map((choice) => this.profile(choice));
    if (!profilesToLink.length) this.dialogs.toast(msg_select_one);
    else if (!this.terms) this.resource.showError(err_agree_terms);
    else if (await this.records.link(profilesToLink)) await this.navigation.returnHome('MYABT');
  }

  private async getHisPatients() {
    try {
      this.offer(await this.records.find(await this.search()));
    } catch (error) {
      if (await this.stack.isShown(this)) await this.navigation.pop();
      await this.failures.tell(error);
    }
  }

  private async search(): Promise<RecordSearch> {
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
