import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';

/** In bytes; `err_file_size` names it. Phones send files as texts, which take several times their room in memory. */
const LARGEST = 25 * 1024 * 1024;

/** So soon, in milliseconds, a finger that trembles taps again: Android would ask for another file after the first. */
const SOON = 1000;

/** Any one file from the phone that isn't too large to be sent. */
@Injectable({ providedIn: 'root' })
export class FileChooser {
  private readonly resource = inject(Resource);
  private askedAt = -Infinity;

  /** Opens only soon after a tap; otherwise, and when the user cancels, there is no file. */
  async choose(): Promise<File | undefined> {
    if (performance.now() - this.askedAt < SOON) return undefined;
    this.askedAt = performance.now();
    const field = document.createElement('input');
    field.type = 'file';
    field.hidden = true;
    // iPhones clear away a field that isn't part of the page, and the chosen file with it.
    document.body.append(field);
    const file = await new Promise<File | undefined>((resolve) => {
      field.onchange = () => resolve(field.files?.[0]);
      field.oncancel = () => resolve(undefined);
      field.click();
    }).finally(() => {
      field.remove();
      this.askedAt = -Infinity;
    });
    if (!file || file.size <= LARGEST) return file;
    this.resource.showError(this.resource.labels.err_file_size);
    return undefined;
  }
}
