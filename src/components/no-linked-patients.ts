import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Resource } from '../pages/resource/resource';
import { Navigation } from '../services/navigation/navigation';
import { EmptyState } from './empty-state';

/** What a page about the family's hospital records shows while none are linked: the way to link one. */
@Component({
  selector: 'no-linked-patients',
  template: `
    <empty-state icon="family" [text]="resource.labels.msg_no_linked_patients">
      <button class="button" (click)="openLinkedPatients()">{{ resource.labels.sub_linknew }}</button>
    </empty-state>
  `,
  styles: ':host { display: contents; }',
  imports: [EmptyState],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class NoLinkedPatients {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected openLinkedPatients() {
    void this.navigation.returnHome('MYABT');
  }
}
