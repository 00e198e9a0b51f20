import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { SteadyTaps } from '../../components/steady-taps';
import { UI } from '../../components/ui';
import type { AlertMessage } from '../../records/content';
import { HospitalAlerts } from '../../services/content/hospital-alerts';
import { timeAgo } from '../../values/time-ago';
import { Resource } from '../resource/resource';

/** What the hospital has to say to everybody, newest first, until it is dismissed. */
@Component({
  selector: 'page-broadcast',
  templateUrl: 'broadcast.html',
  styleUrl: 'broadcast.css',
  imports: [UI, SteadyTaps],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class Broadcast implements OnInit {
  readonly modal!: HTMLIonModalElement;

  protected readonly resource = inject(Resource);
  private readonly alerts = inject(HospitalAlerts);

  protected isDelayedRunning = false;
  protected failure?: unknown;
  protected readonly getTime = timeAgo;

  ngOnInit() {
    void this.getAlerts();
  }

  protected async getAlerts() {
    this.isDelayedRunning = true;
    this.failure = undefined;
    try {
      await this.alerts.read();
    } catch (failure) {
      this.failure = failure;
    } finally {
      this.isDelayedRunning = false;
    }
  }

  protected viewed(id: AlertMessage['id']) {
    this.alerts.dismiss(id);
  }
}
