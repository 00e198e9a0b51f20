import { ChangeDetectionStrategy, Component, inject, type OnInit } from '@angular/core';
import { Page } from '../../components/page';
import { Settling } from '../../components/settling';
import { UI } from '../../components/ui';
import { Directions } from '../../platform/directions';
import { coordinates, Geolocation, type Position } from '../../platform/geolocation';
import { Maps } from '../../platform/maps';
import { ServiceFailure } from '../../records/service';
import { UnderWay } from '../../services/errands/under-way';
import { Dialogs } from '../../services/navigation/dialogs';
import { Navigation } from '../../services/navigation/navigation';
import { Requests } from '../../services/requests/requests';
import { readPosition } from '../../values/distance';
import { pause } from '../../values/pause';
import { Resource } from '../resource/resource';
import { type EmergencyRoute, emergencyRoutes, timeSort } from './emergency-routes';

/** How long somebody in need waits for an answer before they are asked to phone, in milliseconds. */
const PATIENCE = 15_000;

/** Help in an emergency: how far it is to each hospital, its emergency line, and a call for help. */
@Component({
  selector: 'page-modal-test',
  templateUrl: 'modalTest.html',
  styleUrl: 'modalTest.css',
  imports: [UI, Settling],
  hostDirectives: [Page],
  changeDetection: ChangeDetectionStrategy.Eager,
})
export class ModalTest implements OnInit {
  readonly modal?: HTMLIonModalElement;
  readonly subject = 'emergency';

  protected readonly resource = inject(Resource);
  private readonly geolocation = inject(Geolocation);
  private readonly maps = inject(Maps);
  private readonly directions = inject(Directions);
  private readonly requests = inject(Requests);
  private readonly dialogs = inject(Dialogs);
  private readonly underWay = inject(UnderWay);
  private readonly pages = inject(Navigation);

  protected geoData: EmergencyRoute[] = [];
  protected readonly placeOf = placeOf;
  /** Where the phone is; nothing waits for it. */
  protected cl?: Position;

  ngOnInit() {
    this.geoData = emergencyRoutes(this.resource.facilityList);
    for (const entry of this.geoData) entry.map = this.maps.available && placeOf(entry) ? {} : undefined;
    void this.initialize();
  }

  protected get canAskForHelp() {
    return !!this.resource.personId && !!this.resource.appConfig?.features?.sos;
  }

  protected navigation(entry: EmergencyRoute) {
    const place = placeOf(entry);
    if (place) this.directions.navigate(place, this.cl).catch((failure) => this.resource.showError(failure));
  }

  protected callus({ number }: EmergencyRoute) {
    this.resource.callNumber(number);
  }

  /** Each tap sends a call of its own: nothing may hold up somebody in need. One that doesn't arrive becomes a phone call. */
  protected async sos(entry: EmergencyRoute) {
    entry.asking++;
    try {
      const silence = pause(PATIENCE).then(() => Promise.reject(new ServiceFailure()));
      await this.underWay.follow(Promise.race([this.requests.askForHelp(entry.fid, this.cl), silence]));
    } catch (failure) {
      this.resource.showError(failure);
      if (entry.number) this.callus(entry);
      return;
    } finally {
      entry.asking--;
    }
    const { msg_sos_ack_ttl: header, msg_sos_ack_msg: message, btn_sos_ok: text } = this.resource.labels;
    const { role } = await this.dialogs.ask({ header, message, buttons: [{ text, role: 'ok' }] });
    if (role !== 'ok') return;
    await this.modal?.dismiss();
    await this.pages.returnHome('MYRQT');
  }

  private async initialize() {
    const here = await this.geolocation
      .position()
      .catch((error) => console.warn('Nobody knows where the phone is: there are no maps.', error));
    if (here) this.cl = here;
    for (const entry of this.geoData) {
      if (here) void this.getMap(entry, here);
      else entry.map = undefined;
    }
  }

  private async getMap(entry: EmergencyRoute, here: Position) {
    const place = placeOf(entry);
    if (!place || !entry.map) return;
    const route = await this.maps
      .route(here, place, this.resource.lan)
      .catch((error) => console.warn('No route to the hospital.', error));
    const view = route ? { route, from: here, to: place } : { centre: coordinates(here), zoom: 15 };
    entry.map = { picture: this.maps.picture(view, '360x240', { sharp: true }) };
    if (!route) return;
    const { endAddress: endAd, time, distance: km, duration } = route;
    Object.assign(entry, { endAd, time, km, duration });
    this.geoData.sort(timeSort);
  }
}

const placeOf = ({ latlon }: EmergencyRoute) => readPosition(latlon);
