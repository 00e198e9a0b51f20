import { Injectable } from '@angular/core';
import { Geolocation as PhonePosition } from '@capacitor/geolocation';

export interface Position {
  latitude: number;
  longitude: number;
}

/** "25.2048,55.2708", as map services and the back end write a place. */
export const coordinates = ({ latitude, longitude }: Position) => `${latitude},${longitude}`;

@Injectable({ providedIn: 'root' })
export class Geolocation {
  /** Where the phone is now, in degrees. Rejects when the user refuses or no position is found. */
  async position(): Promise<Position> {
    const { coords } = await PhonePosition.getCurrentPosition({ enableHighAccuracy: true });
    return { latitude: coords.latitude, longitude: coords.longitude };
  }
}
