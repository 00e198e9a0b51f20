import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Told, TurnedAway } from '../../records/service';
import { Dialogs } from '../navigation/dialogs';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { type About, newsText } from './news-text';

/** Tells what has come to nothing. Whoever has to sign in again first does so, and comes back to what was open. */
@Injectable({ providedIn: 'root' })
export class Failures {
  private readonly resource = inject(Resource);
  private readonly dialogs = inject(Dialogs);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);

  /**
   * @param samePage whether the user still looks at the page where it began: nobody is called away from another one.
   * @param about what it was, for somebody whose page doesn't say it.
   */
  async tell(reason: unknown, samePage = this.stack.watch(), about: About = []): Promise<void> {
    if (reason instanceof Told) return;
    if (reason instanceof TurnedAway && (await samePage()))
      await this.navigation.signInHere(this.resource.labels.msg_not_done);
    this.resource.showError(this.textOf(reason, about));
  }

  /** To somebody who has gone on and goes on tapping: a short text would be gone. It covers no emergency line, though. */
  async tellElsewhere(reason: unknown, about: About, samePerson: () => boolean): Promise<void> {
    const message = this.textOf(reason, about);
    await this.stack.uncovered();
    // What lay over the pages may have led to a sign-in.
    if (samePerson()) await this.dialogs.ask({ message, buttons: [this.resource.labels.btn_ok] });
  }

  private textOf(reason: unknown, about: About) {
    return newsText(this.resource.failureText(reason), about, this.resource.dir);
  }
}
