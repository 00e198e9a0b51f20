import { inject, Injectable } from '@angular/core';
import { Dialogs } from '../../services/navigation/dialogs';
import { Resource } from '../resource/resource';

/** What a form has to tell and to ask while it is filled. */
@Injectable({ providedIn: 'root' })
export class FormQuestions {
  private readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);

  tellMissingFiles() {
    const { ttl_form_files_missing, msg_form_files_missing } = this.resource.labels;
    return this.tell(ttl_form_files_missing, msg_form_files_missing);
  }

  tellMandatoryFields() {
    const { ttl_form_mandatory, msg_form_mandatory } = this.resource.labels;
    return this.tell(ttl_form_mandatory, msg_form_mandatory);
  }

  wantsToClose(): Promise<boolean> {
    const { labels } = this.resource;
    const question = { header: labels.ttl_form_close, message: labels.msg_form_close };
    return this.dialogs.confirm(question, labels.btn_form_close_stay, labels.btn_form_close);
  }

  /** A file that is too large for the hospital would keep the form from ever being sent. */
  async wantsToRemoveFiles(failure: unknown): Promise<boolean> {
    const { labels } = this.resource;
    const { role } = await this.dialogs.ask({
      header: labels.ttl_form_files_failed,
      message: this.resource.failureText(failure),
      buttons: [{ text: labels.btn_form_files_remove, role: 'remove' }, labels.btn_form_ok],
    });
    return role === 'remove';
  }

  private tell(header: string, message: string) {
    return this.dialogs.ask({ header, message, buttons: [this.resource.labels.btn_form_ok], backdropDismiss: true });
  }
}
