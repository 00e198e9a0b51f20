import { ChangeDetectionStrategy, Component, type DoCheck, ElementRef, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Icon, type IconName } from '../../../components/icon';
import { Page } from '../../../components/page';
import type { LabelKey } from '../../../records/labels';
import type { PageName } from '../../../services/navigation/navigation';
import { Resource } from '../../resource/resource';
import { TabStack } from './tab-stack';

interface Tab {
  root: PageName;
  icon: IconName;
  label: LabelKey;
}

const TABS: Tab[] = [
  { root: 'Home', icon: 'home', label: 'mnu_home' },
  { root: 'Appointment', icon: 'calendar', label: 'hme_appt' },
  { root: 'History', icon: 'clipboard', label: 'ttl_visits' },
  { root: 'Contact', icon: 'phone', label: 'sub_contactus' },
];

/** The older home page beside appointments, visits and contact; each tab keeps the pages opened in it. */
@Component({
  selector: 'page-template',
  templateUrl: 'template.html',
  styleUrl: 'template.css',
  imports: [IonFooter, Icon, TabStack],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: {
    '(ionViewWillEnter)': 'tellPage($event)',
    '(ionViewDidEnter)': 'tellPage($event)',
    '(ionViewWillLeave)': 'tellPage($event)',
    '(ionViewDidLeave)': 'tellPage($event)',
  },
})
export class Template implements DoCheck {
  protected readonly resource = inject(Resource);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private personId = this.resource.personId;
  private all = TABS;
  protected chosen = TABS[0];

  /** Who signs in or out in one tab finds the others as new, with nothing in them of whoever was there before. */
  ngDoCheck() {
    const { personId } = this.resource;
    if (personId === this.personId) return;
    this.personId = personId;
    this.all = this.all.map((tab) => (tab === this.openTab ? tab : { ...tab }));
  }

  protected get tabs(): Tab[] {
    const visits = this.resource.appConfig?.features?.medicalRecords_enabled;
    if (visits === 'true') return this.all;
    return visits === 'false' ? this.all.filter(({ root }) => root !== 'History') : [];
  }

  protected get openTab(): Tab {
    return this.tabs.includes(this.chosen) ? this.chosen : this.all[0];
  }

  /** The page in the open tab comes and goes with this one. */
  protected tellPage({ type }: Event) {
    const page = this.element.querySelector('.open-tab > .ion-page:last-child');
    page?.dispatchEvent(new CustomEvent(type));
  }
}
