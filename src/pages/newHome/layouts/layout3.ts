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

/** Fewer and larger tiles for the hospital, which is one tap away in the bar; the news are beside the greeting. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout3.html',
  styleUrl: 'layout3.css',
  imports: [IonContent, IonHeader, IonToolbar, AccountTiles, Icon, LayoutSlides, PlainBar, TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout3 extends HomeLayout {
  protected readonly hospitalEntries: Entry[] = [
    { code: 'ABT', labels: ['hme_about'], icon: 'hospital' },
    { code: 'EMR', labels: ['hme_emer'], icon: 'ambulance' },
    { code: 'BOK', labels: ['btn_book_new'], icon: 'calendar' },
    { code: 'HPK', labels: ['ttl_packages'], icon: 'heart' },
  ];
}
