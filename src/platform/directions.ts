import { inject, Injectable } from '@angular/core';
import { coordinates, type Position } from './geolocation';
import { onIPhone } from './on-iphone';
import { SystemBrowser } from './system-browser';

/** Shows the way in the phone's map app, or on its web page where there is none. */
@Injectable({ providedIn: 'root' })
export class Directions {
  private readonly systemBrowser = inject(SystemBrowser);

  /** Without a start, the map app begins where the phone is. */
  async navigate(destination: Position, start?: Position): Promise<void> {
    const from = start && coordinates(start);
    const to = coordinates(destination);
    const address = onIPhone
      ? withQuery('https://maps.apple.com/', { saddr: from, daddr: to, dirflg: 'd' })
      : withQuery('https://www.google.com/maps/dir/', {
          api: '1',
          origin: from,
          destination: to,
          travelmode: 'driving',
          dir_action: 'navigate',
        });
    await this.systemBrowser.open(address);
  }
}

function withQuery(address: string, query: Record<string, string | undefined>): string {
  const known = Object.entries(query).filter((entry): entry is [string, string] => entry[1] !== undefined);
  return `${address}?${new URLSearchParams(known)}`;
}
