import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Icon } from '../../components/icon';
import { OutsidePicture } from '../../components/outside-picture';
import type { ReportAttachment } from '../../records/report';
import { Navigation } from '../../services/navigation/navigation';
import { Opener } from '../../services/navigation/opener';
import { Resource } from '../resource/resource';

/** The pictures and documents that came with a report. */
@Component({
  selector: 'report-attachments',
  template: `
    <h2>{{ resource.labels.lbl_report_attachment }}</h2>
    <p class="warning">{{ resource.labels.lbl_report_attachment_warning }}</p>
    @for (attachment of attachments(); track $index) {
      <div class="files">
        @if (attachment.type === 'document') {
          @for (file of attachment.files; track $index) {
            <button class="tile" [attr.aria-label]="'PDF ' + ($index + 1)" (click)="opener.openAttachment(file.pdf)">
              <app-icon name="document" />
            </button>
          }
        } @else {
          @for (file of attachment.files; track $index) {
            <button [attr.aria-label]="'Picture ' + ($index + 1)" (click)="openPhoto(attachment.files, $index)">
              <outside-picture [address]="file.thumb" />
            </button>
          }
        }
      </div>
    }
  `,
  styles: `
    h2 {
      font-size: 1rem;
      font-weight: 600;
    }

    .warning {
      padding: 4px 0 10px;
      border-bottom: 1px solid var(--line);
      font-size: 0.875rem;
      color: var(--bad);
    }

    .files {
      display: flex;
      gap: 10px;
      padding-top: 12px;
      overflow-x: auto;
    }

    button {
      flex: none;
      width: 88px;
      height: 88px;
      overflow: hidden;
      border-radius: 12px;
    }

    .tile app-icon {
      width: 40px;
      height: 40px;
    }

    outside-picture {
      height: 100%;
    }
  `,
  imports: [Icon, OutsidePicture],
  changeDetection: ChangeDetectionStrategy.Eager,
  host: { class: 'card' },
})
export class ReportAttachments {
  readonly attachments = input.required<ReportAttachment[]>();
  protected readonly resource = inject(Resource);
  protected readonly opener = inject(Opener);
  private readonly navigation = inject(Navigation);

  protected openPhoto(files: { image: string }[], imgIndex: number) {
    const imgArray = files.map(({ image }) => ({ imageUrl: image }));
    void this.navigation.modal('ImgPage', { imgArray, imgIndex });
  }
}
