import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';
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
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected signIn() {
    void this.navigation.signInHere();
  }
}
