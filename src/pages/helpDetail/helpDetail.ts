import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { OutsideHtml } from '../../components/outside-html';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { DirectiveConcept } from '../../records/content';
import { Resource } from '../resource/resource';

/** The answer to a question that patients often ask. */
@Component({
  selector: 'page-help-detail',
  templateUrl: 'helpDetail.html',
  styleUrl: 'helpDetail.css',
  imports: [UI, OutsideHtml],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class HelpDetail {
  concept?: DirectiveConcept;
  protected readonly resource = inject(Resource);
}
