/*
 * Answers two kinds of map request, one with an SVG picture and one with a route as JSON, worked
 * out by arithmetic instead of road data. Both read places from text through `readPoint`. A
 * route's encoded line has the form that the picture's `path` takes after `enc:`, so the one can
 * be drawn by the other.
 */
import { Hono } from 'hono';
import type { Facility } from '../../src/records/content.ts';
import { distanceInKm, readPosition } from '../../src/values/distance.ts';
import type { State } from '../state.ts';
import { drawMap } from './map-drawing.ts';
import { decodeLine, encodeLine, type Point } from './polyline.ts';

/**
 * In km/h: 10 km in a straight line become 13 with the detour and take 22 minutes.
 */
const SPEED_IN_TOWN = 36;
/** Streets aren't straight. */
const DETOUR = 1.3;

/** A map service's pictures and routes. */
export function maps({ content }: State) {
  return new Hono()
    .get('/maps/api/staticmap', (c) => {
      const { center, zoom, size = '300x150' } = c.req.query();
      const [width, height] = size.split('x').map(Number);
      const places = (c.req.queries('markers') ?? []).map((marker) => readPoint(marker.split('|').at(-1)));
      const line = decodeLine(c.req.query('path')?.split('enc:')[1] ?? '');
      const centre = readPoint(center);
      if (center && !centre) return c.text('Where is that?', 400);
      // A given centre is the only pin, and the markers are left out. Otherwise unreadable markers
      // are dropped, and the last one left gets the end pin.
      const pins = centre ? [centre] : places.filter((place) => place !== undefined);
      const picture = drawMap({ width, height, centre, zoom: zoom ? Number(zoom) : undefined, line, places: pins });
      return c.body(picture, 200, { 'Content-Type': 'image/svg+xml' });
    })
    .get('/maps/api/directions/json', (c) => {
      const { origin, destination, language = 'en' } = c.req.query();
      const [from, to] = [readPoint(origin), readPoint(destination)];
      if (!from || !to) return c.json({ status: 'NOT_FOUND', routes: [] });
      const km = DETOUR * distanceInKm(positionOf(from), positionOf(to));
      const minutes = Math.round((km / SPEED_IN_TOWN) * 60);
      const inWords = (value: number, unit: string) =>
        new Intl.NumberFormat(language, { style: 'unit', unit, maximumFractionDigits: 1 }).format(value);
      // `text` is worded for the requested language, while `value` is in metres and seconds. From
      // 90 minutes on the text counts hours, so 90 becomes 1.5.
      const leg = {
        end_address: addressOf(content.facilities.facilities, to, language),
        distance: { text: inWords(km, 'kilometer'), value: Math.round(km * 1000) },
        duration: {
          text: minutes < 90 ? inWords(minutes, 'minute') : inWords(minutes / 60, 'hour'),
          value: minutes * 60,
        },
      };
      return c.json({
        status: 'OK',
        routes: [{ legs: [leg], overview_polyline: { points: encodeLine(alongStreets(from, to)) } }],
      });
    });
}

function readPoint(text: string | undefined): Point | undefined {
  const position = readPosition(text);
  return position && [position.latitude, position.longitude];
}

const positionOf = ([latitude, longitude]: Point) => ({ latitude, longitude });

/** Straight on, round a corner, and so on. */
function alongStreets(from: Point, to: Point): Point[] {
  // Each share goes east first, then north: from 0,0 to 10,10 the line passes 0,1.5 and 1.5,1.5,
  // then 1.5,4. The last share, 1, ends at the destination.
  const [north, east] = [to[0] - from[0], to[1] - from[1]];
  const corners: Point[] = [0.15, 0.4, 0.7, 1].flatMap((share, index, shares) => [
    [from[0] + north * (shares[index - 1] ?? 0), from[1] + east * share],
    [from[0] + north * share, from[1] + east * share],
  ]);
  return [from, ...corners];
}

function addressOf(facilities: Facility[] = [], place: Point, language: string) {
  // Compared as text, since separate arrays are never equal by `===`. The coordinates must agree
  // exactly, or they stand in for the address themselves.
  const isThere = ({ facilityGeoLocation }: Facility) => String(readPoint(facilityGeoLocation)) === String(place);
  const address = facilities.find(isThere)?.facilityAddress;
  return address?.find(({ locale }) => locale === language)?.text ?? String(place);
}
