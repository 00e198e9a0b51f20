import { FormsModule } from '@angular/forms';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonSearchbar } from '@ionic/angular/ion-searchbar';
import { IonSegment } from '@ionic/angular/ion-segment';
import { IonSegmentButton } from '@ionic/angular/ion-segment-button';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Avatar } from './avatar';
import { BusyButton } from './busy-button';
import { EmptyState } from './empty-state';
import { FailedRead } from './failed-read';
import { GoodNews } from './good-news';
import { Icon } from './icon';
import { KeyboardScrolling } from './keyboard-scrolling';
import { LoadingRows } from './loading-rows';
import { NothingFound } from './nothing-found';
import { PageHeader } from './page-header';
import { ReadState } from './read-state';
import { SignInFirst } from './sign-in-first';

/** What every template may use: the framework's components and our own that most pages show. */
export const UI = [
  FormsModule,
  IonContent,
  IonFooter,
  IonHeader,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonToggle,
  IonToolbar,
  Avatar,
  BusyButton,
  EmptyState,
  FailedRead,
  GoodNews,
  Icon,
  KeyboardScrolling,
  LoadingRows,
  NothingFound,
  PageHeader,
  ReadState,
  SignInFirst,
] as const;
