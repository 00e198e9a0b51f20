import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { OutsidePicture } from '../../components/outside-picture';
import { Page } from '../../components/page';
import { PatientChoice } from '../../components/patient-choice';
import { firstChoice } from '../../components/patient-strip';
import { UI } from '../../components/ui';
import type { DirectiveConcept, LocalizedName, OfferFacility, YesNoFlag } from '../../records/content';
import type { OfferSelection } from '../../records/offer';
import { isOver } from '../../services/appointments/is-over';
import { Errands } from '../../services/errands/errands';
import { Navigation } from '../../services/navigation/navigation';
import { Deposits } from '../../services/payment/deposits';
import { GatewayCheckout } from '../../services/payment/gateway-checkout';
import { type ChosenOffer, OfferRequests, patientOf } from '../../services/requests/offer-requests';
import { Offers } from '../../services/requests/offers';
import { sameId } from '../../values/lookups';
import { Resource } from '../resource/resource';
import { preferredDates } from './preferred-dates';

/** Asks for one offer at one facility, or buys it, for a linked patient or a new one. */
@Component({
  selector: 'page-pack',
  templateUrl: 'pack.html',
  styleUrl: 'pack.css',
  imports: [UI, OutsidePicture, PatientChoice],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Pack implements ChosenOffer, OnInit {
  fId!: string;
  concept!: DirectiveConcept;
  groupCode?: string;
  notify?: OfferSelection['notify'];
  isExpand?: YesNoFlag;
  showDefaultImg?: boolean;
  directiveName?: string;
  title?: LocalizedName[];
  directiveGroup?: string;

  protected readonly resource = inject(Resource);
  protected readonly offers = inject(Offers);
  protected readonly checkout = inject(GatewayCheckout);
  private readonly navigation = inject(Navigation);
  private readonly requests = inject(OfferRequests);
  private readonly errands = inject(Errands);
  private readonly deposits = inject(Deposits);

  /** The `uhid` of a linked patient, or "new". */
  protected patient = firstChoice(this.resource.linkedPatients, this.resource.patientUhid)?.uhid ?? 'new';
  patientName = '';
  dates: string[] = [];
  dateId?: string;
  private ownNote?: string;
  private unsentNote: Record<string, string | undefined> = {};
  facilityControls?: OfferFacility;
  /** A tap on the button found no name for the new patient. */
  protected uploadFlag = false;
  /** The request has been taken, and the page is about to close. */
  private isDone = false;

  async ngOnInit() {
    this.facilityControls = this.concept.facilities.findLast((one) => sameId(one.facilityId, this.fId));
    this.offerDates();
    if (this.resource.appConfig?.features?.depositWallet && this.resource.linkedPatients.length)
      void this.deposits.read();
    // After a refused payment the app goes home.
    this.unsentNote = await this.requests.unsentNote(this);
  }

  get subject() {
    return `offer/${this.groupCode}/${this.concept.code}/${this.fId}`;
  }

  get linkedPatient() {
    return this.resource.linkedPatients.find(({ uhid }) => sameId(uhid, this.patient));
  }

  /** For the doctor. Until somebody writes here, it is what they wrote last, if that was for the same patient. */
  get packComment() {
    return this.ownNote ?? this.unsentNote[patientOf(this)];
  }

  set packComment(note: string | undefined) {
    this.ownNote = note;
  }

  protected get isBusy() {
    return this.isDone || this.errands.isRunning(this.subject);
  }

  protected get isPaidOnline() {
    return this.offers.isPaidOnline(this.facilityControls);
  }

  protected get charge() {
    return this.facilityControls?.controls?.charge;
  }

  /** The texts in the current language alone. */
  protected get detail() {
    return this.resource.inLanguage(this.concept.detail).at(-1);
  }

  protected get lacksName() {
    return !this.linkedPatient && !this.patientName.trim();
  }

  protected openDetail() {
    const { concept, title } = this;
    void this.navigation.modal('DetailModal', { concept, title });
  }

  protected async request() {
    this.uploadFlag = this.lacksName;
    if (this.uploadFlag) return;
    // The page may have stayed open overnight.
    if (this.dateId && isOver({ dateId: this.dateId, timeId: null })) {
      this.resource.showError(this.resource.labels.msg_time_over);
      return this.offerDates();
    }
    const sent = await (this.isPaidOnline ? this.requests.payAndSend(this) : this.requests.send(this));
    if (!sent) return;
    this.isDone = true;
    await this.navigation.returnHome('MYRQT');
  }

  private offerDates() {
    this.dates = preferredDates(this.facilityControls);
    this.dateId = this.dates[0];
  }
}
