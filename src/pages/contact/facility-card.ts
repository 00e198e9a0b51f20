import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon, type IconName } from '../../components/icon';
import { OutsidePicture } from '../../components/outside-picture';
import type { DirectoryEntry, Facility } from '../../records/content';
import { Resource } from '../resource/resource';
import { CallButton } from './call-button';

const ICONS: Record<string, IconName> = { 5: 'headset', 7: 'ambulance', 10: 'calendar' };

/** One of several facilities: where it is, its ambulance, and its other telephone numbers once they are asked for. */
@Component({
  selector: 'facility-card',
  templateUrl: 'facility-card.html',
  styleUrl: 'facility-card.css',
  imports: [Icon, CallButton, OutsidePicture],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FacilityCard {
  readonly facility = input.required<Facility>();
  protected readonly resource = inject(Resource);
  /** All telephone numbers show. */
  protected toggle = false;

  protected getImageIcon({ icon }: DirectoryEntry): IconName | undefined {
    return ICONS[icon];
  }
}
