import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { PlainBar } from '../../../components/home-bars/plain-bar';
import { Icon } from '../../../components/icon';
import { AccountTiles } from './account-tiles';
import type { Entry } from './entry';
import { HomeLayout } from './home-layout';
import { LayoutSlides } from './layout-slides';
import { TileGrid } from './tile-grid';

/** Tiles for the hospital and for the patient's own pages. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout1.html',
  imports: [IonContent, IonHeader, IonToolbar, AccountTiles, Icon, LayoutSlides, PlainBar, TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout1 extends HomeLayout {
  protected readonly hospitalEntries: Entry[] = [
    { code: 'ABT', labels: ['hme_about'], icon: 'hospital' },
    { code: 'CNT', labels: ['sub_contactus'], icon: 'phone' },
    { code: 'EMR', labels: ['hme_emer'], icon: 'ambulance' },
    { code: 'BOK', labels: ['btn_book_new'], icon: 'calendar' },
    { code: 'HPK', labels: ['ttl_packages'], icon: 'heart' },
    { code: 'OPI', labels: ['hme_opinion'], icon: 'message' },
  ];
}
