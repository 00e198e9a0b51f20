import {
  ChangeDetectionStrategy,
  Component,
  effect,
  ElementRef,
  inject,
  input,
  untracked,
  viewChild,
} from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { Navigation, type PageName } from '../../../services/navigation/navigation';

/** The pages of one tab. The first is made when the tab is opened for the first time. */
@Component({
  selector: 'tab-stack',
  template: '<ion-nav [class.open-tab]="isOpen()" />',
  styles: `
    :host {
      /* The bar below the tabs keeps clear of the screen's edge. */
      --ion-safe-area-bottom: 0px;
    }

    ion-nav:not(.open-tab) {
      display: none;
    }

    /* A tab’s first page can’t be closed. */
    ion-nav ::ng-deep > .ion-page:first-child page-header button {
      display: none;
    }
  `,
  imports: [IonNav],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class TabStack {
  readonly root = input.required<PageName>();
  readonly isOpen = input.required<boolean>();
  private readonly navigation = inject(Navigation);
  private readonly stack = viewChild.required<IonNav, ElementRef<HTMLIonNavElement>>(IonNav, { read: ElementRef });
  private hasRoot = false;

  constructor() {
    effect(() => {
      const isOpen = this.isOpen();
      untracked(() => (isOpen ? this.enter() : this.tellPage('ionViewWillLeave', 'ionViewDidLeave')));
    });
  }

  private enter() {
    if (this.hasRoot) return this.tellPage('ionViewWillEnter', 'ionViewDidEnter');
    this.hasRoot = true;
    void this.navigation.setRoot(this.root(), this.stack().nativeElement);
  }

  private tellPage(...events: string[]) {
    const page = this.stack().nativeElement.lastElementChild;
    for (const event of events) page?.dispatchEvent(new CustomEvent(event));
  }
}
