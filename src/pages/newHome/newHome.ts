import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { HomeBar } from '../../components/home-bars/home-bar';
import { Icon } from '../../components/icon';
import { Slides } from '../../components/slides/slides';
import { ACCOUNT_ENTRIES, HOSPITAL_ENTRIES } from './entries';
import { HomePage } from './home-page';

/** The home page as most hospital groups have it; `layouts/` holds the others. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'newHome.html',
  styleUrl: 'newHome.css',
  imports: [IonContent, IonHeader, IonToolbar, HomeBar, Icon, Slides],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NewHome extends HomePage {
  protected readonly accountEntries = ACCOUNT_ENTRIES;
  protected readonly hospitalEntries = HOSPITAL_ENTRIES;
  /** The account's entries are shown. */
  protected selectMyaccount = false;

  protected Myaccount() {
    if (this.resource.checkLoginStatus()) this.selectMyaccount = !this.selectMyaccount;
    else this.openSignIn();
  }
}
