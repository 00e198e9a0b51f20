import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { NewPatientBody, RegistrationResult } from '../../records/registration';
import { BackEnd } from '../../services/back-end';
import { Session } from '../../services/session';
import { dateText } from '../resource/dates';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';

const calendarDate = dateText('YYYY-MM-DD');

/** Registers a new hospital patient under the account; closes with the patient's `uhid`, if there is one. */
@Component({
  selector: 'page-register',
  templateUrl: 'register.html',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Register {
  readonly modal!: HTMLIonModalElement;
  protected readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly session = inject(Session);

  protected readonly about = this.resource.facilityList;
  protected readonly nationalityList = this.resource.getLocalizedMasterList('NATIONALITY');
  protected readonly relationList = this.resource.getLocalizedMasterList('RELATIONSHIP_TYPE');
  protected readonly allowRegister = this.isBelowLimit();
  protected readonly today = calendarDate(new Date());

  protected fId = this.about.length === 1 ? this.about[0].facilityId : '';
  protected fName = '';
  protected lName = '';
  protected gender: 'M' | 'F' = 'M';
  protected dob = '';
  protected nationality = this.resource.getDefaultMasterCodeForDomain('NATIONALITY') ?? null;
  protected relType = '';
  /** A tap on the button found something missing; from then on the form says what. */
  protected showError = false;
  protected isDelayedRunning = false;

  protected get missing() {
    const { frm_hospital, frm_name, frm_dob, err_select_relationship } = this.resource.labels;
    return [
      !this.fId && frm_hospital,
      !(this.fName && this.lName) && frm_name,
      !this.dob && frm_dob,
      !this.relType && err_select_relationship,
    ].filter((label) => label !== false);
  }

  protected get rules() {
    return this.resource.appConfig?.identityRules?.newRegistration;
  }

  protected checkForm() {
    this.showError = this.missing.length > 0;
    if (!this.showError) void this.register();
  }

  /** Typed by hand, a date may also lie in the future; such a one isn't taken. */
  protected pickDate(field: HTMLInputElement) {
    if (field.value <= this.today) this.dob = field.value;
    else field.value = this.dob;
  }

  private async register() {
    this.isDelayedRunning = true;
    const samePerson = this.session.watch();
    const path = `${this.resource.method_persons}/registerNewPatient`;
    try {
      const result = await this.backEnd.perform<RegistrationResult>('user', path, this.newPatient());
      if (samePerson()) this.takeOver(result);
      await this.modal.dismiss(result?.uhid ?? '');
    } catch (error) {
      this.resource.showError(error);
    }
    this.isDelayedRunning = false;
  }

  private takeOver({ linkedPatients, regnCount }: RegistrationResult = {}) {
    if (linkedPatients) this.resource.linkedPatients = linkedPatients;
    if (regnCount) this.resource.person_context.limits = { regn: regnCount };
  }

  private newPatient(): NewPatientBody {
    const { personId = null, person_context: holder, lan } = this.resource;
    return {
      personId,
      personName: holder.personName,
      locale: lan,
      facilityId: this.fId,
      sourceFacilityId: this.about.find((one) => sameId(one.facilityId, this.fId))?.sourceFacilityId,
      prefix: 'MR',
      firstName: this.fName,
      secondName: null,
      thirdName: null,
      familyName: this.lName,
      gender: this.gender,
      email: holder.emailId,
      mobile: holder.mobileNo,
      dob: this.dob,
      nationality: this.nationality,
      relationshipType: this.relType,
    };
  }

  private isBelowLimit() {
    const count = this.resource.person_context.limits?.regn;
    const max = this.resource.appConfig?.identityRules?.registration?.max;
    return count !== undefined && count < parseInt(String(max), 10);
  }
}
