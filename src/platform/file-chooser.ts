import { Injectable } from '@angular/core';

/** So soon, in milliseconds, a finger that trembles taps again: Android would ask for another file after the first. */
const SOON = 1000;

/** Any one file from the phone. */
@Injectable({ providedIn: 'root' })
export class FileChooser {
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
    return new Promise<File | undefined>((resolve) => {
      field.onchange = () => resolve(field.files?.[0]);
      field.oncancel = () => resolve(undefined);
      field.click();
    }).finally(() => {
      field.remove();
      this.askedAt = -Infinity;
    });
  }
}
