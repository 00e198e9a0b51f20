import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Avatar } from '../../../components/avatar';
import { HomeBar } from '../../../components/home-bars/home-bar';
import { Icon } from '../../../components/icon';
import { MAIN, RECORDS } from './grid-entries';
import { HomeLayout } from './home-layout';
import { LayoutSlides } from './layout-slides';
import { TileGrid } from './tile-grid';

/** The hospital's picture with the patient's in front of it, then the four ways on. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout5.html',
  styleUrl: 'layout5.css',
  imports: [IonContent, IonHeader, IonToolbar, Avatar, HomeBar, Icon, LayoutSlides, TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout5 extends HomeLayout {
  protected readonly entries = MAIN.layout5;
  protected readonly records = RECORDS.layout5;
}
