import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonFooter } from '@ionic/angular/ion-footer';
import { Icon, type IconName } from '../../components/icon';
import { Page } from '../../components/page';
import type { LabelKey } from '../../records/labels';
import type { PageName } from '../../services/navigation';
import { Resource } from '../resource/resource';
import { TabStack } from './tab-stack';

interface Tab {
  root: PageName;
  icon: IconName;
  label: LabelKey;
}

const VISITS: Tab = { root: 'History', icon: 'clipboard', label: 'ttl_visits' };

const ALL: Tab[] = [
  { root: 'Home', icon: 'home', label: 'mnu_home' },
  { root: 'Appointment', icon: 'calendar', label: 'hme_appt' },
  VISITS,
  { root: 'Contact', icon: 'phone', label: 'sub_contactus' },
];

const WITHOUT_VISITS = ALL.filter((tab) => tab !== VISITS);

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
export class Template {
  protected readonly resource = inject(Resource);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected chosen = ALL[0];

  protected get tabs(): Tab[] {
    const visits = this.resource.appConfig?.features?.medicalRecords_enabled;
    if (visits === 'true') return ALL;
    return visits === 'false' ? WITHOUT_VISITS : [];
  }

  protected get openTab(): Tab {
    return this.tabs.includes(this.chosen) ? this.chosen : ALL[0];
  }

  /** The page in the open tab comes and goes with this one. */
  protected tellPage({ type }: Event) {
    const page = this.element.querySelector('.open-tab > .ion-page:last-child');
    page?.dispatchEvent(new CustomEvent(type));
  }
}
