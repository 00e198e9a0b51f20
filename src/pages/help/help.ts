import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { DirectiveConcept } from '../../records/content';
import { Navigation } from '../../services/navigation/navigation';
import { Resource } from '../resource/resource';

/** What patients often ask, by subject. */
@Component({
  selector: 'page-help',
  templateUrl: 'help.html',
  styleUrl: 'help.css',
  imports: [UI],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Help {
  protected readonly resource = inject(Resource);
  private readonly navigation = inject(Navigation);

  protected openQues(concept: DirectiveConcept) {
    void this.navigation.push('HelpDetail', { concept });
  }
}
