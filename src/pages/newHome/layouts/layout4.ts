import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { HomeBar } from '../../../components/home-bars/home-bar';
import { MAIN, RECORDS } from './grid-entries';
import { HomeLayout } from './home-layout';
import { LayoutSlides } from './layout-slides';
import { TileGrid } from './tile-grid';

/** A welcome above, the four ways on at the foot of the screen, where the thumb is. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout4.html',
  styleUrl: 'layout4.css',
  imports: [IonContent, IonHeader, IonToolbar, HomeBar, LayoutSlides, TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout4 extends HomeLayout {
  protected readonly entries = MAIN.layout4;
  protected readonly records = RECORDS.layout4;
}
