import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../services/navigation/dialogs';
import { Resource } from '../resource/resource';

/** What a form has to tell and to ask while it is filled. */
@Injectable({ providedIn: 'root' })
export class FormQuestions {
  private readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);

  tellMissingFiles() {
    return this.tell(
      'Some pictures or files are missing',
      'They were added on another phone, or before you signed out. Please add them again.',
    );
  }

  tellMandatoryFields() {
    return this.tell('Mandatory Fields', 'Kindly fill in all of the mandatory fields (marked by * ) before submitting');
  }

  async wantsToClose(): Promise<boolean> {
    const { role } = await this.dialogs.ask({
      header: 'Close the form?',
      message: 'Your answers haven’t been sent yet.',
      buttons: [
        { text: 'Keep filling in', role: 'cancel' },
        { text: 'Close', role: 'close' },
      ],
    });
    return role === 'close';
  }

  /** A file that is too large for the hospital would keep the form from ever being sent. */
  async wantsToRemoveFiles(failure: unknown): Promise<boolean> {
    const { role } = await this.dialogs.ask({
      header: 'The files could not be uploaded!',
      message: this.resource.failureText(failure),
      buttons: [{ text: 'Remove them', role: 'remove' }, 'OK'],
    });
    return role === 'remove';
  }

  private tell(header: string, message: string) {
    return this.dialogs.ask({ header, message, buttons: ['OK'], backdropDismiss: true });
  }
}
