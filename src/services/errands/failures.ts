import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { Told, TurnedAway } from '../../records/service';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';
import { type About, newsText } from './news-text';

/** Tells what has come to nothing. Whoever has to sign in again first does so, and comes back to what was open. */
@Injectable({ providedIn: 'root' })
export class Failures {
  private readonly resource = inject(Resource);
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
    this.resource.showError(newsText(this.resource.failureText(reason), about, this.resource.dir));
  }
}
