import { inject, Injectable } from '@angular/core';
import { ServiceFailure, Unanswered } from '../../records/service';
import { Dialogs } from '../../services/navigation/dialogs';
import { Resource } from '../resource/resource';

/** What the user is asked before and after something is done to an appointment. */
@Injectable({ providedIn: 'root' })
export class AppointmentQuestions {
  private readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);

  wantsToCancel(): Promise<boolean> {
    const { ttl_cancel_confirmation: header, msg_cancel_appointment: message, msg_no, msg_yes } = this.resource.labels;
    return this.dialogs.confirm({ header, message }, msg_no, msg_yes);
  }

  wantsToCheckIn(): Promise<boolean> {
    const { ttl_check_confirmation: header, msg_checkin_action: message, msg_no, msg_yes } = this.resource.labels;
    return this.dialogs.confirm({ header, message }, msg_no, msg_yes);
  }

  wantsAnotherTry(message: string, reason: unknown): Promise<boolean> {
    const { ttl_problem: header, msg_never_mind, msg_try_again } = this.resource.labels;
    const subHeader = reason instanceof ServiceFailure ? reason.message : '';
    // As long as nobody knows whether it has been done, nobody says that it has failed.
    const texts = reason instanceof Unanswered ? { subHeader } : { header, subHeader, message };
    return this.dialogs.confirm(texts, msg_never_mind, msg_try_again);
  }
}
