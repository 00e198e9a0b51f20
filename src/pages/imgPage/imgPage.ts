import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import { Resource } from '../resource/resource';
import { ZoomPicture } from './zoom-picture';

/** One picture at a time out of several; after the last comes the first. */
@Component({
  selector: 'page-img-page',
  templateUrl: 'imgPage.html',
  styleUrl: 'imgPage.css',
  imports: [UI, ZoomPicture],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ImgPage {
  readonly modal!: HTMLIonModalElement;
  imgArray: { imageUrl: string }[] = [];
  /** The picture that shows. */
  imgIndex = 0;

  protected readonly resource = inject(Resource);

  protected step(by: 1 | -1) {
    const count = this.imgArray.length;
    if (count) this.imgIndex = (this.imgIndex + by + count) % count;
  }
}
