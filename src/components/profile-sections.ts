import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import type { LocalizedProfile } from '../records/content';
import { Navigation } from '../services/navigation/navigation';
import { Avatar } from './avatar';
import { KeyboardScrolling } from './keyboard-scrolling';
import { OutsideHtml } from './outside-html';
import { OutsidePicture } from './outside-picture';

/** What a hospital or a doctor tells about itself, in the current language alone. */
@Component({
  selector: 'profile-sections',
  templateUrl: 'profile-sections.html',
  styleUrl: 'profile-sections.css',
  imports: [Avatar, KeyboardScrolling, OutsideHtml, OutsidePicture],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ProfileSections {
  readonly profile = input<LocalizedProfile[]>();
  private readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected get sections() {
    return this.resource.inLanguage(this.profile()).flatMap(({ sections }) => sections);
  }

  protected openImg(imgArray: { imageUrl: string }[], imgIndex: number) {
    void this.navigation.modal('ImgPage', { imgArray, imgIndex });
  }
}
