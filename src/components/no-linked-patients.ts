import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';
import { EmptyState } from './empty-state';
import { FamilyComing } from './family-coming';
import { SignInFirst } from './sign-in-first';

/** What a page about the family's hospital records shows while it has none: the way to sign in, or to link one. */
@Component({
  selector: 'no-linked-patients',
  template: `
    <family-coming (known)="known.emit()">
      @if (resource.checkLoginStatus()) {
        <empty-state icon="family" [text]="resource.labels.msg_no_linked_patients">
          <button class="button" (click)="openLinkedPatients()">{{ resource.labels.sub_linknew }}</button>
        </empty-state>
      } @else {
        <sign-in-first [text]="resource.labels.msg_signin_records" />
      }
    </family-coming>
  `,
  styles: ':host { display: contents; }',
  imports: [EmptyState, FamilyComing, SignInFirst],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoLinkedPatients {
  /** There may be some now: begin anew. */
  readonly known = output();
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected openLinkedPatients() {
    void this.navigation.returnHome('MYABT');
  }
}
