import { Injectable } from '@angular/core';
import { Share } from '@capacitor/share';

/** Hands a text on to another app, which the user chooses. */
@Injectable({ providedIn: 'root' })
export class ShareSheet {
  async open(subject: string, text: string): Promise<void> {
    try {
      await Share.share({ title: subject, text });
    } catch (error) {
      // Anything else means that the user has closed the sheet.
      const { name, code } = error as { name?: string; code?: string };
      if (name === 'NotAllowedError' || code === 'UNAVAILABLE') writeMail(subject, text);
    }
  }
}

/** For browsers without such a sheet, or that open none so long after the tap. */
function writeMail(subject: string, text: string) {
  location.href = `mailto:?subject=${encodeURIComponent(subject)}&body=${encodeURIComponent(text)}`;
}
