import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormFile } from '../../../components/form-file';
import { Icon } from '../../../components/icon';
import { FileChooser } from '../../../services/family/file-chooser';
import { FormAttachments } from '../../../services/forms/attachments';
import { WaitingFiles } from '../../../services/forms/waiting-files';
import { tidyList } from '../../../values/tidy-list';
import { FieldControl } from './field-control';

/** Files that go with the form when it is sent, and those that the hospital has already. */
@Component({
  selector: 'file-control',
  template: `
    @for (reference of attachments.allIn(section()); track reference) {
      <form-file [reference]="reference" #file>
        {{ resource.labels.lbl_form_file }} {{ $index + 1 }}
        @if (attachments.waitingIn(section()).includes(reference)) {
          <button
            class="icon-button danger"
            [attr.aria-label]="resource.labels.btn_remove + ': ' + (file.name ?? '')"
            (click)="attachments.remove(section(), [reference])"
          >
            <app-icon name="trash" />
          </button>
        }
      </form-file>
    }
    <button class="button quiet" (click)="openFilePicker()">
      <app-icon name="upload" />{{ resource.labels.btn_form_file }}
    </button>
  `,
  styles: `
    :host {
      display: grid;
      gap: 10px;
    }
  `,
  imports: [FormFile, Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FileControl extends FieldControl {
  private readonly chooser = inject(FileChooser);
  private readonly files = inject(WaitingFiles);
  protected readonly attachments = inject(FormAttachments);

  protected async openFilePicker() {
    // Older phones don't tell that the user has cancelled: nobody may wait for that.
    const file = await this.chooser.choose();
    if (!file) return;
    await this.answerLater(async (section) => {
      const reference = await this.files.keep(file);
      section.selectedFile = [...tidyList(section.selectedFile), reference];
    });
  }
}
