import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { emptyFields, MissingFields } from '../../components/missing-fields';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { NewPatientBody } from '../../records/registration';
import { Errands } from '../../services/errands/errands';
import { Registrations, registrationSubject } from '../../services/family/registrations';
import type { ClosesWith } from '../../services/navigation/navigation';
import { GatewayCheckout } from '../../services/payment/gateway-checkout';
import { takesPaymentFor } from '../../services/payment/online-payment';
import { calendarDate } from '../../values/dates';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';

/** Registers a new hospital patient under the account; closes with the patient's `uhid`, if there is one. */
@Component({
  selector: 'page-register',
  templateUrl: 'register.html',
  imports: [UI, MissingFields],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Register implements OnInit {
  readonly modal!: ClosesWith<string>;
  protected readonly resource = inject(Resource);
  private readonly registrations = inject(Registrations);
  private readonly errands = inject(Errands);
  private readonly checkout = inject(GatewayCheckout);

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

  async ngOnInit() {
    const unregistered = await this.registrations.unregistered();
    if (!unregistered) return;
    const { facilityId, firstName, familyName, gender, dob, nationality, relationshipType } = unregistered;
    Object.assign(this, { fId: facilityId, fName: firstName, lName: familyName, gender, dob, nationality });
    this.relType = relationshipType;
  }

  get subject() {
    return registrationSubject(this.fName, this.lName);
  }

  protected get isSending() {
    return this.errands.isRunning(this.subject);
  }

  protected get canSend() {
    return !this.isPaidOnline || !this.checkout.running;
  }

  protected get missing() {
    return emptyFields({
      frm_hospital: this.fId,
      frm_name: this.fName && this.lName,
      frm_dob: this.dob,
      err_select_relationship: this.relType,
    });
  }

  protected async checkForm() {
    this.showError = this.missing.length > 0;
    if (this.showError) return;
    const registered = await (this.isPaidOnline
      ? this.registrations.payAndRegister(this.newPatient(), this.newRegistration.charges)
      : this.registrations.register(this.newPatient()));
    if (registered) await this.modal.dismiss(registered.result ?? '');
  }

  /** Typed by hand, a date may also lie in the future; such a one isn't taken. */
  protected pickDate(field: HTMLInputElement) {
    if (field.value <= this.today) this.dob = field.value;
    else field.value = this.dob;
  }

  private get isPaidOnline() {
    return this.hasFee && takesPaymentFor('registration', this.resource.appConfig?.features);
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
