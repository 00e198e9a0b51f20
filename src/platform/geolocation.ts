import { Injectable } from '@angular/core';
import { Geolocation as PhonePosition } from '@capacitor/geolocation';
import { onIPhone } from './on-iphone';

export interface Position {
  latitude: number;
  longitude: number;
}

/** "25.2048,55.2708", as map services and the back end write a place. */
export const coordinates = ({ latitude, longitude }: Position) => `${latitude},${longitude}`;

/** In milliseconds. iPhones need about ten seconds for a precise position, and would give up after five. */
const PATIENCE = onIPhone ? 20_000 : 10_000;

/** Nobody has refused: the phone hasn't found out, or not in time. Browsers have numbers for it. */
const NOT_FOUND: unknown[] = ['OS-PLUG-GLOC-0002', 'OS-PLUG-GLOC-0010', 2, 3];

@Injectable({ providedIn: 'root' })
export class Geolocation {
  /** This run of the app has asked for leave. */
  private hasAsked = false;

  /** Where the phone is now, in degrees; undefined if it doesn't find out. Rejects where the user doesn't allow it. */
  async position(patience = PATIENCE): Promise<Position | undefined> {
    const enableHighAccuracy = await this.mayBePrecise();
    try {
      const { coords } = await PhonePosition.getCurrentPosition({ enableHighAccuracy, timeout: patience });
      return { latitude: coords.latitude, longitude: coords.longitude };
    } catch (refusal) {
      if (NOT_FOUND.includes((refusal as { code?: unknown }).code)) return undefined;
      throw refusal;
    }
  }

  /** Android asks for a precise position each time that one is wanted; whoever gives a rough one is asked once. */
  private async mayBePrecise() {
    const { hasAsked } = this;
    this.hasAsked = true;
    try {
      const { location, coarseLocation } = await PhonePosition.checkPermissions();
      return !hasAsked || location === 'granted' || coarseLocation !== 'granted';
    } catch (refusal) {
      // The phone tells no app where it is: Android offers to change that, an iPhone would leave the next question open.
      if (onIPhone) throw refusal;
      return true;
    }
  }
}
