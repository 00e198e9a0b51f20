import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { PlainBar } from '../../../components/home-bars/plain-bar';
import { Icon } from '../../../components/icon';
import type { LabelKey } from '../../../records/labels';
import type { PageCode } from '../../../services/navigation/page-codes';
import type { Entry } from './entry';
import { HomeLayout } from './home-layout';
import { LayoutSlides } from './layout-slides';

const BOOKING: Entry<PageCode> = { code: 'BOK', labels: ['btn_book_new'], icon: 'calendar' };
const APPOINTMENTS: Entry<PageCode> = { code: 'APT', labels: ['hme_my', 'hme_appt'], icon: 'calendar' };
const ALWAYS: Entry<PageCode>[] = [
  { code: 'OPI', labels: ['hme_opinion'], icon: 'message' },
  { code: 'HOM', labels: ['hme_otps'], icon: 'home' },
  { code: 'HPK', labels: ['ttl_packages'], icon: 'heart' },
  { code: 'CNT', labels: ['sub_contactus'], icon: 'phone' },
];
const ABOUT: Entry<PageCode> = { code: 'ABT', labels: ['hme_about'], icon: 'hospital' };

const RECORDS: Entry<PageCode>[] = [
  { code: 'MYABT', labels: ['hme_my', 'hme_family'], icon: 'family' },
  { code: 'CLH', labels: ['hme_my', 'ttl_clin_hist'], icon: 'edit' },
  { code: 'RPT', labels: ['hme_my', 'hme_report'], icon: 'document' },
  { code: 'PRE', labels: ['hme_my', 'hme_prescriptions'], icon: 'pill' },
  { code: 'VST', labels: ['hme_my', 'hme_visits'], icon: 'clock' },
];
const WALLET: Entry<PageCode> = { code: 'WLT', labels: ['hme_my', 'hme_deposit'], icon: 'wallet' };
const REQUESTS: Record<'ltr' | 'rtl', Entry<PageCode>> = {
  ltr: { code: 'MYRQT', labels: ['lst_my_req'], icon: 'clipboard' },
  rtl: { code: 'MYRQT', labels: ['hme_my', 'btn_request'], icon: 'clipboard' },
};

/** Everything in one list, whose first and last row open to more. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout2.html',
  styleUrls: ['../newHome.css', 'layout2.css'],
  imports: [IonContent, IonHeader, IonToolbar, Icon, LayoutSlides, PlainBar],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout2 extends HomeLayout {
  /** The account's entries are shown. */
  protected toggle = false;
  /** What there is to read about the hospital is shown. */
  protected toggleSection = false;
  /** The links of the first facility, in the language in which the app started. */
  protected readonly sections = this.getFacilityProfiles();

  protected get entries() {
    const appointments = this.resource.checkLoginStatus() ? APPOINTMENTS : BOOKING;
    return [appointments, ...ALWAYS, ...(this.sections.length ? [] : [ABOUT])];
  }

  protected get accountEntries() {
    const { appConfig, dir } = this.resource;
    return [...RECORDS, ...(appConfig?.features?.depositWallet ? [WALLET] : []), REQUESTS[dir]];
  }

  protected text(labels: LabelKey[]) {
    return labels.map((key) => this.resource.labels[key]).join(' ');
  }

  protected checkToogle() {
    // Whoever has signed out can still close them.
    if (this.toggle || this.resource.checkLoginStatus()) this.toggle = !this.toggle;
    else this.openSignIn();
  }

  protected checkToggleSection() {
    this.toggleSection = !this.toggleSection;
    if (this.toggleSection) this.showEnd(200);
  }

  private getFacilityProfiles() {
    return this.resource
      .inLanguage(this.resource.facilityProfiles[0]?.profile)
      .flatMap(({ sections }) => sections)
      .filter((section) => section.sectionType === 'hyperlink');
  }
}
