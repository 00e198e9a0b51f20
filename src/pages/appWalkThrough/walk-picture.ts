import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { DRAWINGS } from '../../components/icon';
import { Resource } from '../resource/resource';
import type { Picture } from './pictures';

/** A phone that shows what the words below it say, under the sign that stands for it in the app. */
@Component({
  selector: 'walk-picture',
  templateUrl: 'walk-picture.html',
  styleUrl: 'walk-picture.css',
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class WalkPicture {
  readonly picture = input.required<Picture>();
  protected readonly resource = inject(Resource);
  protected readonly DRAWINGS = DRAWINGS;
}
