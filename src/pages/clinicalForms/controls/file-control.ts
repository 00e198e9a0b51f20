import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Icon } from '../../../components/icon';
import { WaitingFile } from '../../../components/waiting-file';
import { FileChooser } from '../../../platform/file-chooser';
import { FormAttachments } from '../../../services/forms/attachments';
import { pathsOf } from '../../../services/forms/fields';
import { WaitingFiles } from '../../../services/forms/waiting-files';
import { FieldControl } from './field-control';

/** Files that go with the form when it is sent, and those that the hospital has already. */
@Component({
  selector: 'file-control',
  template: `
    @for (path of pathsOf(section()); track path) {
      <div class="arrived">
        <app-icon name="document" />
        <bdi>{{ resource.labels.lbl_form_file }} {{ $index + 1 }}</bdi>
      </div>
    }
    @for (reference of attachments.waitingIn(section()); track reference) {
      <waiting-file [reference]="reference" />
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

    .arrived {
      display: flex;
      align-items: center;
      gap: 8px;
    }
  `,
  imports: [Icon, WaitingFile],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FileControl extends FieldControl {
  private readonly chooser = inject(FileChooser);
  private readonly files = inject(WaitingFiles);
  protected readonly attachments = inject(FormAttachments);
  protected readonly pathsOf = pathsOf;

  protected async openFilePicker() {
    // Older phones don't tell that the user has cancelled: nobody may wait for that.
    const file = await this.chooser.choose();
    if (!file) return;
    await this.answerLater(async (section) => {
      const reference = await this.files.keep(file);
      section.selectedFile = [...this.attachments.waitingIn(section), reference];
    });
  }
}
