import { Directive, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { HomePage } from '../home-page';
import type { EntryCode } from './entry';

/** What the layouts of this folder open, close and show besides what every home page does. */
@Directive()
export abstract class HomeLayout extends HomePage {
  private readonly content = viewChild(IonContent);

  /** The health records in layouts 4 and 5. */
  protected showSubItem = false;

  protected openEntry(code: EntryCode) {
    if (code === 'EMR') this.openEmer();
    else if (code === 'SWTSUB') this.switchSubItem();
    else void this.openPage(code);
  }

  protected switchSubItem() {
    if (!this.resource.checkLoginStatus()) return void this.navigation.signInFirst('SWTSUB');
    this.showSubItem = !this.showSubItem;
    if (this.showSubItem) this.showEnd(1000);
  }

  protected openMyAccount() {
    void this.navigation.push('MyAccount');
  }

  protected openEmer() {
    void this.navigation.modal('modalTest');
  }

  protected override checkNav() {
    if (!this.resource.checkLoginStatus()) this.showSubItem = false;
    else if (this.resource.activePage === 'SWTSUB') {
      this.resource.activePage = null;
      this.switchSubItem();
    } else super.checkNav();
  }

  /** There opens what was tapped, however long the page is. */
  protected showEnd(milliseconds: number) {
    void this.content()?.scrollToBottom(milliseconds);
  }
}
