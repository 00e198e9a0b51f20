import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { UI } from '../../components/ui';
import type { LabEvent } from '../../records/report';
import { Resource } from '../resource/resource';
import { writtenText } from '../../values/written-text';
import { type Trend, trendOf } from './trend';
import { TrendChart } from './trend-chart';

/** How one lab result has moved over time. */
@Component({
  selector: 'page-graph-modal',
  templateUrl: 'graphModal.html',
  styles: `
    .card {
      padding-inline: 8px;
    }

    h2 {
      margin-top: 10px;
      font-size: 1rem;
      font-weight: 600;
      text-align: center;
    }
  `,
  imports: [UI, TrendChart],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class GraphModal implements OnInit {
  readonly modal!: HTMLIonModalElement;
  eventData!: LabEvent;
  /** When the report's own value was measured. */
  date?: string;

  protected readonly resource = inject(Resource);
  protected readonly writtenText = writtenText;
  protected trend!: Trend;

  ngOnInit() {
    this.trend = trendOf(this.eventData, this.date);
  }
}
