import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { MenuController } from '@ionic/angular/menu-controller';
import { PlainBar } from '../../../components/home-bars/plain-bar';
import type { IconName } from '../../../components/icon';
import { Page } from '../../../components/page';
import { Slides } from '../../../components/slides/slides';
import { UI } from '../../../components/ui';
import type { LabelKey } from '../../../records/labels';
import { FacilityWays } from '../../../services/content/facility-ways';
import { Navigation } from '../../../services/navigation/navigation';
import { Resource } from '../../resource/resource';

interface Card {
  name: 'About' | 'Schedule' | 'Package' | 'Account';
  icon: IconName;
  title: LabelKey;
  text: LabelKey;
}

/** The older home page: pictures of the hospital and four ways on. */
@Component({
  selector: 'page-home',
  templateUrl: 'home.html',
  styleUrl: 'home.css',
  imports: [UI, PlainBar, Slides],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Home {
  protected readonly resource = inject(Resource);
  protected readonly menu = inject(MenuController);
  private readonly navigation = inject(Navigation);
  private readonly facilities = inject(FacilityWays);

  protected readonly slides = [4, 3, 1, 2].map((number) => ({
    imageUrl: `assets/img/Home/${number}.jpeg`,
    text: this.resource.labels.hdr_entity_name,
  }));
  protected readonly cards: Card[] = [
    { name: 'About', icon: 'hospital', title: 'lst_about', text: 'lst_about_sub' },
    { name: 'Schedule', icon: 'family', title: 'lst_services', text: 'lst_services_sub' },
    { name: 'Package', icon: 'heart', title: 'lst_packages', text: 'lst_packages_sub' },
    { name: 'Account', icon: 'person', title: 'lst_account', text: 'lst_account_sub' },
  ];

  protected getAccountLabel() {
    const { labels } = this.resource;
    return this.resource.checkLoginStatus() ? labels.msg_signed_in : labels.lst_account_sub;
  }

  protected openMessages() {
    void this.navigation.modal('Broadcast');
  }

  protected open(name: Card['name']) {
    const { resource, navigation } = this;
    resource.patientUhid = undefined;
    switch (name) {
      case 'About':
        return void (resource.facilityProfiles.length && this.facilities.openAbout());
      case 'Schedule':
        return void (resource.serviceList.length && this.facilities.openBooking());
      case 'Package':
        return void navigation.push('Package', { directive: resource.directives_api.userDefined[0] });
      case 'Account':
        return void (resource.checkLoginStatus() ? navigation.push('MyAccount') : navigation.signInFirst());
    }
  }
}
