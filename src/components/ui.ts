import { FormsModule } from '@angular/forms';
import {
  IonApp,
  IonCheckbox,
  IonContent,
  IonFooter,
  IonHeader,
  IonInput,
  IonMenu,
  IonNav,
  IonRadio,
  IonRadioGroup,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonToggle,
  IonToolbar,
} from '@ionic/angular';
import { Avatar } from './avatar';
import { EmptyState } from './empty-state';
import { Icon } from './icon';
import { LoadingRows } from './loading-rows';
import { PageHeader } from './page-header';

/** What every template may use: the framework's components and our own that most pages show. */
export const UI = [
  FormsModule,
  IonApp,
  IonCheckbox,
  IonContent,
  IonFooter,
  IonHeader,
  IonInput,
  IonMenu,
  IonNav,
  IonRadio,
  IonRadioGroup,
  IonSearchbar,
  IonSegment,
  IonSegmentButton,
  IonSelect,
  IonSelectOption,
  IonSpinner,
  IonToggle,
  IonToolbar,
  Avatar,
  EmptyState,
  Icon,
  LoadingRows,
  PageHeader,
] as const;
