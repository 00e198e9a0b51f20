import type { Position } from '../platform/geolocation';

const EARTH_RADIUS_KM = 6371;

/** Along the surface of the earth, by the haversine formula; not a number while one of the positions is missing. */
export function distanceInKm(one: Position | undefined, other: Position | undefined): number {
  if (!one || !other) return NaN;
  const latitudes = haversine(other.latitude - one.latitude);
  const longitudes = haversine(other.longitude - one.longitude);
  const chord = latitudes + Math.cos(radians(one.latitude)) * Math.cos(radians(other.latitude)) * longitudes;
  return 2 * EARTH_RADIUS_KM * Math.asin(Math.min(1, Math.sqrt(chord)));
}

/** Reads "latitude,longitude", as the content service writes the place of a facility. */
export function readPosition(text: string | undefined): Position | undefined {
  const [latitude, longitude] = String(text ?? '')
    .split(',')
    .map((part) => (part.trim() ? Number(part) : NaN));
  return Number.isFinite(latitude) && Number.isFinite(longitude) ? { latitude, longitude } : undefined;
}

const radians = (degrees: number) => (degrees * Math.PI) / 180;
const haversine = (degrees: number) => Math.sin(radians(degrees) / 2) ** 2;
