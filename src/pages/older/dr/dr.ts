import { afterNextRender, ChangeDetectionStrategy, Component, inject, type OnInit, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { DoctorList } from '../../../components/doctors/doctor-list';
import { Page } from '../../../components/page';
import { UI } from '../../../components/ui';
import { doctorsNamed, doctorsOf } from '../../../services/content/directory';
import { Navigation } from '../../../services/navigation/navigation';
import { Resource } from '../../resource/resource';

/** The doctors of the facility chosen for booking: at first those of one speciality, if it is given. */
@Component({
  selector: 'page-dr',
  templateUrl: 'dr.html',
  imports: [UI, DoctorList],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Dr implements OnInit {
  specialityId?: string;

  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly content = viewChild.required(IonContent);
  protected scroller?: HTMLElement;
  private readonly scheduledata = this.resource.practitionersList;
  protected drlist = this.scheduledata;
  protected searchDr = '';

  constructor() {
    afterNextRender(async () => (this.scroller = await this.content().getScrollElement()));
  }

  ngOnInit() {
    if (!this.specialityId) return;
    this.drlist = doctorsOf(this.specialityId, this.scheduledata);
    this.searchDr = this.resource.getSpecialityName(this.specialityId);
  }

  /** Looks among all doctors, whatever their speciality. */
  protected getItems() {
    this.drlist = doctorsNamed(this.searchDr, this.scheduledata, this.resource.lan);
  }

  protected openProfile(resourceId: string) {
    void this.navigation.push('Testing', { resourceId, oldRef: null });
  }
}
