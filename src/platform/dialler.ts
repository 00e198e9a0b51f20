import { Injectable } from '@angular/core';

/** Opens the phone app with a number in it; the user starts the call. */
@Injectable({ providedIn: 'root' })
export class Dialler {
  /** `_bypassAppChooser` has no effect: a phone with several phone apps asks by itself. */
  async callNumber(number: string, _bypassAppChooser: boolean): Promise<void> {
    const link = document.createElement('a');
    link.href = 'tel:' + encodeURIComponent(number.replace(/\s/g, '')).replaceAll('%2B', '+');
    document.body.append(link);
    link.click();
    link.remove();
  }
}
