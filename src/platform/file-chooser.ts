import { Injectable } from '@angular/core';

/** Any one file from the phone. */
@Injectable({ providedIn: 'root' })
export class FileChooser {
  /** Opens only soon after a tap; otherwise, and when the user cancels, there is no file. */
  choose(): Promise<File | undefined> {
    const field = document.createElement('input');
    field.type = 'file';
    field.hidden = true;
    // iPhones clear away a field that isn't part of the page, and the chosen file with it.
    document.body.append(field);
    return new Promise<File | undefined>((resolve) => {
      field.onchange = () => resolve(field.files?.[0]);
      field.oncancel = () => resolve(undefined);
      field.click();
    }).finally(() => field.remove());
  }
}
