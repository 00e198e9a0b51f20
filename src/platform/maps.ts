import { inject, Injectable } from '@angular/core';
import { coordinates, type Position } from './geolocation';
import { SETTINGS } from './settings';

/** The way to a place by car, in the words of the language that was asked for. */
export interface Route {
  endAddress: string;
  time: string;
  /** Seconds. */
  duration?: number;
  distance: string;
  /** Its course, as the service writes it for the pictures. */
  line: string;
}

/** What a picture shows: a place and what is around it, or a route from end to end. */
export type MapView = { centre: string; zoom: number } | { route: Route; from: Position; to: Position };

interface RouteReply {
  status?: string;
  routes?: {
    overview_polyline?: { points?: string };
    legs?: {
      end_address?: string;
      duration?: { text?: string; value?: number };
      distance?: { text?: string };
    }[];
  }[];
}

/** Maps as pictures, and routes. Without a service there are none. */
@Injectable({ providedIn: 'root' })
export class Maps {
  private readonly settings = inject(SETTINGS);

  get available(): boolean {
    return !!this.settings.maps_url;
  }

  /** The address of a picture; `sharp` draws each point with four. */
  picture(view: MapView, size: `${number}x${number}`, { sharp = false } = {}): string | undefined {
    const scale: Query = sharp ? [['scale', '2']] : [];
    const what: Query =
      'route' in view
        ? [
            ['markers', `size:small|${coordinates(view.from)}`],
            ['markers', coordinates(view.to)],
            ['path', `color:0x0f6b75ff|weight:5|enc:${view.route.line}`],
          ]
        : [
            ['center', view.centre],
            ['zoom', String(view.zoom)],
          ];
    return this.address('maps/api/staticmap', [...what, ['size', size], ...scale]);
  }

  /** Answers with nothing where no car gets. */
  async route(from: Position, to: Position, language = 'en'): Promise<Route | undefined> {
    const address = this.address('maps/api/directions/json', [
      ['origin', coordinates(from)],
      ['destination', coordinates(to)],
      ['mode', 'driving'],
      ['language', language],
    ]);
    if (!address) return undefined;
    const reply: RouteReply | null = await (await fetch(address)).json();
    const route = reply?.status === 'OK' ? reply.routes?.[0] : undefined;
    const leg = route?.legs?.[0];
    return (
      leg && {
        endAddress: leg.end_address ?? '',
        time: leg.duration?.text ?? '',
        duration: leg.duration?.value,
        distance: leg.distance?.text ?? '',
        line: route?.overview_polyline?.points ?? '',
      }
    );
  }

  private address(path: string, query: Query): string | undefined {
    const { maps_url, maps_key } = this.settings;
    const values = [...query, ['key', maps_key]].map(([name, value]) => `${name}=${encode(value)}`);
    return maps_url ? `${maps_url}${path}?${values.join('&')}` : undefined;
  }
}

type Query = [name: string, value: string][];

/** Coordinates stay readable. */
const encode = (value: string) => encodeURIComponent(value).replaceAll('%2C', ',').replaceAll('%3D', '=');
