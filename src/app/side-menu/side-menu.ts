import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonMenu } from '@ionic/angular/ion-menu';
import { Icon } from '../../components/icon';
import { Resource } from '../../pages/resource/resource';
import { ContentSync } from '../../services/content-sync';
import { Navigation } from '../../services/navigation';
import { Opener } from '../../services/opener';

/** The ways that lead from everywhere, the language, and the hospital's terms. */
@Component({
  selector: 'side-menu',
  templateUrl: 'side-menu.html',
  styleUrl: 'side-menu.css',
  imports: [IonContent, IonMenu, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SideMenu {
  protected readonly resource = inject(Resource);
  private readonly content = inject(ContentSync);
  private readonly navigation = inject(Navigation);
  private readonly opener = inject(Opener);
  private readonly menu = viewChild.required(IonMenu);

  protected gotoPage(menuId: string) {
    const signedIn = this.resource.checkLoginStatus();
    switch (menuId) {
      case 'mnu_home':
        return void this.navigation.returnHome();
      case 'mnu_todo':
        return void (signedIn ? this.navigation.push('Todo') : this.navigation.signInFirst('TOD'));
      case 'mnu_account':
        return void (signedIn ? this.navigation.push('MyAccount') : this.navigation.signInFirst());
      case 'mnu_preferences':
        return void this.navigation.push('Preferences');
      case 'mnu_help':
        return void this.navigation.push('Help');
    }
  }

  protected async switchLocale(locale: string) {
    const stored = this.content.switchLanguage(locale);
    await this.close();
    await stored;
  }

  protected goTerms() {
    this.opener.openPolicy('tos');
  }

  protected goPrivacy() {
    this.opener.openPolicy('pp');
  }

  protected close() {
    return this.menu().close();
  }
}
