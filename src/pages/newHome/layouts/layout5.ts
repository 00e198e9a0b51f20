import { ChangeDetectionStrategy, Component } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { Avatar } from '../../../components/avatar';
import { Icon } from '../../../components/icon';
import { GridBars } from './grid-bars';
import { MAIN, RECORDS } from './grid-entries';
import { HomeLayout } from './home-layout';
import { LayoutSlides } from './layout-slides';
import { TileGrid } from './tile-grid';

/** The hospital's picture with the patient's in front of it, then the four ways on. */
@Component({
  selector: 'page-new-home',
  templateUrl: 'layout5.html',
  styleUrl: 'layout5.css',
  imports: [IonContent, Avatar, GridBars, Icon, LayoutSlides, TileGrid],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Layout5 extends HomeLayout {
  protected readonly entries = MAIN.layout5;
  protected readonly records = RECORDS.layout5;
}
