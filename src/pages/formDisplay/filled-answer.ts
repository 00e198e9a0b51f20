import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormFile } from '../../components/form-file';
import { LocalPicture } from '../../components/local-picture';
import { RangeMark } from '../../components/range-mark';
import { UI } from '../../components/ui';
import { SavedFiles } from '../../platform/saved-files';
import type { FormEntry, FormSection, FormTopic } from '../../records/form';
import { PageTask } from '../../services/errands/page-task';
import { FormAttachments } from '../../services/forms/attachments';
import { Drawings } from '../../services/forms/drawings';
import { FieldNames } from '../../services/forms/field-names';
import { showHighLow } from '../../services/forms/numbers';
import { StoredFiles } from '../../services/forms/stored-files';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';
import { answerWords } from './answer-words';

/** The answer to one question, as it can only be read. */
@Component({
  selector: 'filled-answer',
  template: `
    @if (files.failureOf(section()); as failure) {
      <failed-read inline [reason]="failure" (again)="files.resolveFileUrl(section())" />
    }
    @switch (section().type) {
      @case ('photo') {
        @for (reference of waiting; track reference) {
          <button class="photo" [attr.aria-label]="name" (click)="openPhoto(picture.src)">
            <img [localPicture]="reference" alt="" #picture />
          </button>
        }
        @for (address of files.of(section()); track address) {
          <button class="photo" [attr.aria-label]="name + ' ' + ($index + 1)" (click)="openPhoto(address)">
            <img [src]="address" alt="" />
          </button>
        }
      }
      @case ('draw') {
        @for (address of drawing() ?? files.of(section()); track address) {
          <img class="drawing" [src]="address" [alt]="name" />
        }
      }
      @case ('file') {
        @for (reference of isUnsent() ? attachments.allIn(section()) : []; track reference) {
          <form-file [reference]="reference">{{ resource.labels.lbl_form_file }} {{ $index + 1 }}</form-file>
        }
        @if (files.of(section())[0]; as address) {
          <button
            class="icon-button"
            [busy]="download.running"
            [attr.aria-label]="name"
            (click)="downloadFile(address)"
          >
            <app-icon name="download" />
          </button>
        }
      }
      @default {
        <bdi>{{ answerWords(section(), topic(), entry(), resource.labels) }}</bdi>
        @if (showHighLow(section()); as mark) {
          <range-mark [mark]="mark" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: block;
      white-space: pre-line;
    }

    .photo {
      margin-block-end: 6px;
      margin-inline-start: 6px;
    }

    .photo img {
      display: block;
      width: 4rem;
      height: 4rem;
      border-radius: 10px;
      object-fit: cover;
    }

    .drawing {
      display: block;
      width: 100%;
    }
  `,
  imports: [UI, FormFile, LocalPicture, RangeMark],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FilledAnswer {
  readonly section = input.required<FormSection>();
  readonly topic = input.required<FormTopic>();
  readonly entry = input.required<FormEntry>();
  readonly patientId = input<string>();
  /** The form is still being filled: some of its pictures wait on this phone. */
  readonly isUnsent = input.required<boolean>();

  protected readonly resource = inject(Resource);
  private readonly names = inject(FieldNames);
  protected readonly files = inject(StoredFiles);
  protected readonly attachments = inject(FormAttachments);
  private readonly drawings = inject(Drawings);
  private readonly savedFiles = inject(SavedFiles);
  private readonly navigation = inject(Navigation);
  private readonly dialogs = inject(Dialogs);
  protected readonly download = new PageTask();
  protected readonly answerWords = answerWords;
  protected readonly showHighLow = showHighLow;
  /** Made once: it takes a slow phone a while. */
  protected readonly drawing = computed(() => {
    const drawing = this.drawings.of(this.section());
    return drawing && [drawing.picture];
  });

  /** What the question is called. */
  protected get name() {
    return this.names.of(this.section());
  }

  protected get waiting() {
    return this.isUnsent() ? this.attachments.waitingIn(this.section()) : [];
  }

  protected openPhoto(imageUrl: string) {
    void this.navigation.modal('ImgPage', { imgArray: [{ imageUrl }], imgIndex: 0 });
  }

  protected downloadFile(address: string) {
    void this.download.run(async () => {
      const file = await this.savedFiles.saveAsItIs(address, `${this.patientId() ?? ''}_file${Date.now()}`);
      if (file) this.dialogs.toast(this.resource.labels.msg_dowloaded + file.place);
    });
  }
}
