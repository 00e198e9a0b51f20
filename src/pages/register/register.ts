import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LabelKey } from '../../records/labels';
import type { NewPatientBody, RegistrationResult } from '../../records/registration';
import { BackEnd } from '../../services/back-end';
import { GatewayCheckout } from '../../services/gateway-checkout';
import { Session } from '../../services/session';
import { dateText } from '../resource/dates';
import { sameId } from '../resource/lookups';
import { Resource } from '../resource/resource';

const calendarDate = dateText('YYYY-MM-DD');

/** Registers a new hospital patient under the account; closes with the patient's `uhid`, if there is one. */
@Component({
  selector: 'page-register',
  templateUrl: 'register.html',
  styleUrl: 'register.css',
  imports: [UI, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Register {
  readonly modal!: HTMLIonModalElement;
  protected readonly resource = inject(Resource);
  private readonly backEnd = inject(BackEnd);
  private readonly checkout = inject(GatewayCheckout);
  private readonly session = inject(Session);

  protected readonly about = this.resource.facilityList;
  protected readonly nationalityList = this.resource.getLocalizedMasterList('NATIONALITY');
  protected readonly relationList = this.resource.getLocalizedMasterList('RELATIONSHIP_TYPE');
  protected readonly allowRegister = this.isBelowLimit();
  protected readonly today = calendarDate(new Date());

  protected readonly newRegistration = this.resource.appConfig?.identityRules?.newRegistration ?? {};
  protected readonly hasFee = String(this.newRegistration.chargeApplicable) === 'true';
  protected readonly isFree = String(this.newRegistration.chargeApplicable) === 'false';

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
  /** Stays true when the outcome isn't known: the money may have been taken. */
  protected isPaying = false;

  protected get missing() {
    const fields: [LabelKey, boolean][] = [
      ['frm_hospital', !this.fId],
      ['frm_name', !this.fName || !this.lName],
      ['frm_dob', !this.dob],
      ['err_select_relationship', !this.relType],
    ];
    return fields.filter(([, isEmpty]) => isEmpty).map(([label]) => label);
  }

  protected checkForm() {
    this.showError = this.missing.length > 0;
    if (this.showError) return;
    const { payableServices, paymentGateway } = this.resource.appConfig?.features ?? {};
    const isPaidOnline = payableServices?.registration && paymentGateway?.enabled && this.hasFee;
    void (isPaidOnline ? this.payInit() : this.register());
  }

  /** Typed by hand, a date may also lie in the future; such a one isn't taken. */
  protected pickDate(field: HTMLInputElement) {
    if (field.value <= this.today) this.dob = field.value;
    else field.value = this.dob;
  }

  private async register() {
    const samePerson = this.session.watch();
    const path = `${this.resource.method_persons}/registerNewPatient`;
    this.isDelayedRunning = true;
    try {
      const result = await this.backEnd.perform<RegistrationResult>('user', path, this.newPatient());
      if (samePerson() && result?.regnCount) this.resource.person_context.limits = { regn: result.regnCount };
      this.close(result, samePerson());
    } catch (error) {
      this.resource.showError(error);
      this.isDelayedRunning = false;
    }
  }

  /** The back end registers the patient by itself once the fee has been paid. */
  private async payInit() {
    const samePerson = this.session.watch();
    this.isPaying = true;
    const payment = await this.checkout.pay<RegistrationResult>({
      requestType: 'PATREGN',
      amount: this.newRegistration.charges,
      patientId: null,
      linkedPersonId: null,
      formPatientId: 'NEWREG',
      request: this.newPatient(),
      staysOpen: true,
    });
    if (payment.end === 'paid') this.close(payment.detail.response, samePerson());
    else this.isPaying = payment.end === 'unknown';
  }

  private close(result: RegistrationResult | null | undefined, isSamePerson: boolean) {
    if (isSamePerson && result?.linkedPatients) this.resource.linkedPatients = result.linkedPatients;
    void this.modal.dismiss(result?.uhid ?? '');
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
