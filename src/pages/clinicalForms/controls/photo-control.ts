import { ChangeDetectionStrategy, Component, type ElementRef, inject, viewChildren } from '@angular/core';
import { FailedRead } from '../../../components/failed-read';
import { Icon } from '../../../components/icon';
import { LocalPicture } from '../../../components/local-picture';
import { LocalFiles } from '../../../platform/local-files';
import { PicturePrompt } from '../../../services/family/picture-prompt';
import { FormAttachments } from '../../../services/forms/attachments';
import { StoredFiles } from '../../../services/forms/stored-files';
import { Navigation } from '../../../services/navigation/navigation';
import { tidyList } from '../../../values/tidy-list';
import { FieldControl } from './field-control';

const PICTURE = { width: 1000, height: 1000, type: 'image/jpeg' } as const;

/** Photos that go with the form when it is sent, and those that the hospital has already. */
@Component({
  selector: 'photo-control',
  template: `
    @let arrived = stored.of(section());
    @if (stored.failureOf(section()); as failure) {
      <failed-read inline [reason]="failure" (again)="stored.resolveFileUrl(section())" />
    }
    @if (arrived.length || pictures.length) {
      <div class="pictures">
        @for (address of arrived; track address) {
          <button [attr.aria-label]="'Photo ' + ($index + 1)" (click)="showPic($index)">
            <img [src]="address" alt="" #picture />
          </button>
        }
        @for (reference of pictures; track reference) {
          @let place = arrived.length + $index;
          <span>
            <button [attr.aria-label]="'Photo ' + (place + 1)" (click)="showPic(place)">
              <img [localPicture]="reference" alt="" #picture />
            </button>
            <button
              class="icon-button danger"
              [attr.aria-label]="resource.labels.btn_remove + ' ' + (place + 1)"
              (click)="attachments.remove(section(), [reference])"
            >
              <app-icon name="trash" />
            </button>
          </span>
        }
      </div>
    }
    <button class="button quiet" (click)="takePicture()">
      <app-icon name="camera" />{{ resource.labels.btn_form_photo }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 10px;
    }

    .pictures,
    span {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      gap: 8px 24px;
    }

    /* Each stands by its own picture. */
    span {
      column-gap: 0;
    }

    img {
      display: block;
      width: 5rem;
      height: 5rem;
      border-radius: 12px;
      background: var(--bone);
      object-fit: cover;
    }
  `,
  imports: [FailedRead, Icon, LocalPicture],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class PhotoControl extends FieldControl {
  private readonly prompt = inject(PicturePrompt);
  private readonly files = inject(LocalFiles);
  protected readonly stored = inject(StoredFiles);
  protected readonly attachments = inject(FormAttachments);
  private readonly navigation = inject(Navigation);
  private readonly shown = viewChildren<ElementRef<HTMLImageElement>>('picture');

  protected get pictures() {
    return this.attachments.waitingIn(this.section());
  }

  protected takePicture() {
    return this.answerLater(async (section) => {
      const picture = await this.prompt.photograph(PICTURE);
      if (!picture) return;
      const reference = await this.files.keep(picture);
      section.selectedPic = [...tidyList(section.selectedPic), reference];
    });
  }

  protected showPic(imgIndex: number) {
    const imgArray = this.shown().map(({ nativeElement }) => ({ imageUrl: nativeElement.src }));
    void this.navigation.modal('ImgPage', { imgArray, imgIndex });
  }
}
