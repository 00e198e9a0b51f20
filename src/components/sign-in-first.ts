import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';
import type { PageCode } from '../services/navigation/page-codes';
import { EmptyState } from './empty-state';
import type { IconName } from './icon';

/** What a page about the signed-in person shows while nobody is, or no longer counts as signed in: the way to sign in. */
@Component({
  selector: 'sign-in-first',
  template: `
    <empty-state [icon]="icon()" [text]="text()">
      <button type="button" class="button" (click)="signIn()">{{ resource.labels.btn_access_account }}</button>
    </empty-state>
  `,
  styles: ':host { display: contents; }',
  imports: [EmptyState],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class SignInFirst {
  readonly icon = input<IconName>('person');
  readonly text = input<string>();
  /** Opens the page after a guest's sign-in, which else ends at the home page. */
  readonly code = input<PageCode>();
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);
  private readonly element = inject<ElementRef<Element>>(ElementRef).nativeElement;

  protected async signIn() {
    // The sign-in would open behind it.
    await this.element.closest('ion-modal')?.dismiss();
    // Whoever was signed in goes on where they were.
    if (this.resource.personId) await this.navigation.signInHere();
    else await this.navigation.signInFirst(this.code());
  }
}
