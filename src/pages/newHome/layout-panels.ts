import { Directive, inject, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import type { ProfileSection } from '../../records/content';
import { Navigation } from '../../services/navigation';
import { Resource } from '../resource/resource';

type LinkSection = Extract<ProfileSection, { sectionType: 'hyperlink' }>;

/** What the home layouts "1" to "5" open, close and show besides the entries that every layout has. */
@Directive()
export abstract class LayoutPanels {
  protected readonly resource = inject(Resource);
  protected readonly navigation = inject(Navigation);
  private readonly content = viewChild(IonContent);

  /** The account's entries in layout 2. */
  protected toggle = false;
  /** The hospital information's entries in layout 2. */
  protected toggleSection = false;
  /** The health records in layouts 4 and 5. */
  protected showSubItem = false;
  /** The links of the first facility, in the language in which the app started. */
  protected readonly sections = this.getFacilityProfiles();

  protected checkToogle() {
    if (this.resource.checkLoginStatus()) this.toggle = !this.toggle;
    else this.openSignIn();
  }

  protected checkToggleSection() {
    this.toggleSection = !this.toggleSection;
    void this.content()?.scrollToPoint(0, 500, 200);
  }

  protected switchSubItem() {
    if (!this.resource.checkLoginStatus()) return void this.navigation.signInFirst('SWTSUB');
    this.showSubItem = !this.showSubItem;
    if (this.showSubItem) void this.content()?.scrollToPoint(0, 500, 1000);
  }

  protected openSignIn() {
    void this.navigation.signInFirst();
  }

  protected openMyAccount() {
    void this.navigation.push('MyAccount');
  }

  protected openEmer() {
    void this.navigation.modal('modalTest');
  }

  private getFacilityProfiles(): LinkSection[] {
    const profiles = this.resource.facilityProfiles[0]?.profile ?? [];
    return profiles
      .filter((profile) => profile.locale === this.resource.lan)
      .flatMap((profile) => profile.sections ?? [])
      .filter((section) => section.sectionType === 'hyperlink');
  }
}
