import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { Settling } from '../../components/settling';
import { UI } from '../../components/ui';
import type { AlertMessage } from '../../records/content';
import { HospitalAlerts } from '../../services/content/hospital-alerts';
import { LatestRead } from '../../services/errands/latest-read';
import { timeFromNow } from '../../values/time-ago';
import { Resource } from '../resource/resource';

/** What the hospital has to say to everybody, newest first, until it is dismissed. */
@Component({
  selector: 'page-broadcast',
  templateUrl: 'broadcast.html',
  styleUrl: 'broadcast.css',
  imports: [UI, Settling],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Broadcast implements OnInit {
  readonly modal!: HTMLIonModalElement;

  protected readonly resource = inject(Resource);
  private readonly alerts = inject(HospitalAlerts);

  protected readonly reading = new LatestRead(() => this.alerts.read());
  protected readonly getTime = timeFromNow;

  ngOnInit() {
    void this.reading.read();
  }

  protected viewed(id: AlertMessage['id']) {
    this.alerts.dismiss(id);
  }
}
