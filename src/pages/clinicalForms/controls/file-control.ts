import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Icon } from '../../../components/icon';
import { FileChooser } from '../../../platform/file-chooser';
import { LocalFiles } from '../../../platform/local-files';
import { Dialogs } from '../../../services/navigation/dialogs';
import { tidyList } from '../../../values/tidy-list';
import { FieldControl } from './field-control';

/** Files that go with the form when it is sent. */
@Component({
  selector: 'file-control',
  template: '<button class="button quiet" (click)="openFilePicker()"><app-icon name="upload" />Upload File</button>',
  styles: `
    :host {
      display: grid;
    }
  `,
  imports: [Icon],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class FileControl extends FieldControl {
  private readonly chooser = inject(FileChooser);
  private readonly files = inject(LocalFiles);
  private readonly dialogs = inject(Dialogs);

  protected async openFilePicker() {
    // Older phones don't tell that the user has cancelled: nobody may wait for that.
    const file = await this.chooser.choose();
    if (!file) return;
    await this.answerLater(async (section) => {
      const reference = await this.files.keep(file);
      section.selectedFile = [...tidyList(section.selectedFile), reference];
      void this.dialogs.toast(file.name);
    });
  }
}
