import { Directive, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { LabelKey } from '../../../records/labels';
import type { ProfileSection } from '../../../records/content';
import { tidyList } from '../../../services/tidy-list';
import { HomePage } from '../home-page';
import type { EntryCode } from './entry';

type LinkSection = Extract<ProfileSection, { sectionType: 'hyperlink' }>;

/** What the layouts of this folder open, close and show besides what every home page does. */
@Directive()
export abstract class HomeLayout extends HomePage {
  private readonly content = viewChild(IonContent);

  /** The account's entries in layout 2. */
  protected toggle = false;
  /** The hospital information's entries in layout 2. */
  protected toggleSection = false;
  /** The health records in layouts 4 and 5. */
  protected showSubItem = false;
  /** The links of the first facility, in the language in which the app started. */
  protected readonly sections = this.getFacilityProfiles();

  protected openEntry(code: EntryCode) {
    if (code === 'EMR') this.openEmer();
    else if (code === 'SWTSUB') this.switchSubItem();
    else void this.openPage(code);
  }

  protected checkToogle() {
    if (this.resource.checkLoginStatus()) this.toggle = !this.toggle;
    else this.openSignIn();
  }

  protected checkToggleSection() {
    this.toggleSection = !this.toggleSection;
    this.showEnd(200);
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

  protected text(labels: LabelKey[]) {
    return labels.map((key) => this.resource.labels[key]).join(' ');
  }

  protected override checkNav() {
    if (!this.resource.checkLoginStatus()) this.showSubItem = false;
    else if (this.resource.activePage === 'SWTSUB') {
      this.resource.activePage = null;
      this.switchSubItem();
    } else super.checkNav();
  }

  /** There opens what was tapped, however long the page is. */
  private showEnd(milliseconds: number) {
    void this.content()?.scrollToBottom(milliseconds);
  }

  private getFacilityProfiles(): LinkSection[] {
    return this.resource
      .inLanguage(this.resource.facilityProfiles[0]?.profile)
      .flatMap(({ sections }) => tidyList(sections))
      .filter((section) => section.sectionType === 'hyperlink');
  }
}
