import { inject, Injectable } from '@angular/core';
import { Resource } from '../../pages/resource/resource';
import { ServiceFailure } from '../../records/service';
import { Navigation } from '../navigation/navigation';
import { PageStack } from '../navigation/page-stack';

/** Tells what has come to nothing. Whoever has to sign in again first does so, and comes back to what was open. */
@Injectable({ providedIn: 'root' })
export class Failures {
  private readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly stack = inject(PageStack);

  /** @param begunOn the page in front as it began: nobody is called away from another one. */
  async tell(reason: unknown, begunOn: Promise<object | undefined> = this.stack.inFront()): Promise<void> {
    if (needsSignIn(reason) && (await begunOn) === (await this.stack.inFront())) await this.navigation.signInHere();
    this.resource.showError(reason);
  }
}

export const needsSignIn = (reason: unknown) => reason instanceof ServiceFailure && reason.needsSignIn;
