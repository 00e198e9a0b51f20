/*
 * Draws a street map without any map data. Places are projected to pixels of a flat world at the
 * chosen zoom, and the picture is a window onto that world, whose corner is subtracted from each
 * point. Streets are counted in the same world pixels, so at one zoom they keep their place when
 * the window moves.
 */
import { svg } from './drawings.ts';
import type { Point } from './polyline.ts';

export interface MapRequest {
  width: number;
  height: number;
  /** Missing where the map shows its places from end to end. */
  centre?: Point;
  zoom?: number;
  line: Point[];
  places: Point[];
}

const BLOCK = 74;
/**
 * Leaves room for a pin at the edge, whose head rises 35 above the place it marks.
 */
const MARGIN = 36;

/** Made-up streets that stay where they are, with a line and pins on them. */
export function drawMap({ width, height, centre, zoom, line, places }: MapRequest): string {
  const shown = [...line, ...places];
  const level = zoom ?? closestZoom(shown, width - 2 * MARGIN, height - 2 * MARGIN);
  const middle = centre ? project(centre, level) : middleOf(shown.map((point) => project(point, level)));
  const [left, top] = [middle[0] - width / 2, middle[1] - height / 2];
  const onPicture = (point: Point) => {
    const [x, y] = project(point, level);
    return [Math.round(x - left), Math.round(y - top)];
  };

  const course = line.map((point) => onPicture(point).join(' ')).join('L');
  return svg(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="#eef1ec"/>${streets(left, top, width, height)}` +
      (line.length
        ? `<path d="M${course}" fill="none" stroke="#0f6b75" stroke-width="5" stroke-linejoin="round"/>`
        : '') +
      places.map((place, index) => pin(onPicture(place), index === places.length - 1)).join(''),
  );
}

/** Where a place lies on a flat map of the world. */
function project([latitude, longitude]: Point, zoom: number): [x: number, y: number] {
  const world = 256 * 2 ** zoom;
  const sine = Math.sin((latitude * Math.PI) / 180);
  return [((longitude + 180) / 360) * world, (0.5 - Math.log((1 + sine) / (1 - sine)) / (4 * Math.PI)) * world];
}

/**
 * Each level doubles all distances, so the first fit from 16 down is the closest. A picture of 300
 * by 150 has 228 by 78 inside its margins; two places 0.1 degrees of longitude apart span 146
 * pixels at 11 but 291 at 12, so 11 is taken. A single point gets 16.
 */
function closestZoom(points: Point[], width: number, height: number): number {
  const fits = (zoom: number) => {
    const [xs, ys] = [0, 1].map((axis) => points.map((point) => project(point, zoom)[axis]));
    return Math.max(...xs) - Math.min(...xs) <= width && Math.max(...ys) - Math.min(...ys) <= height;
  };
  return [16, 15, 14, 13, 12, 11, 10, 9, 8, 7, 6, 5, 4, 3, 2, 1].find(fits) ?? 0;
}

/**
 * Halfway between the extremes, not the average, so a crowd of points at one end doesn't push the
 * other end out of view.
 */
function middleOf(points: number[][]) {
  return [0, 1].map((axis) => {
    const values = points.map((point) => point[axis]);
    return (Math.min(...values) + Math.max(...values)) / 2;
  });
}

function streets(left: number, top: number, width: number, height: number): string {
  const [firstColumn, firstRow] = [Math.floor(left / BLOCK), Math.floor(top / BLOCK)];
  const parks: string[] = [];
  const lines: string[] = [];
  for (let column = firstColumn; column <= (left + width) / BLOCK; column++) {
    const x = Math.round(column * BLOCK - left);
    lines.push(`<path d="M${x} 0V${height}" stroke-width="${column % 4 ? 5 : 11}"/>`);
    for (let row = firstRow; row <= (top + height) / BLOCK; row++) {
      const y = Math.round(row * BLOCK - top);
      // Rows are drawn during the first column only, or each would be repeated for every column.
      if (column === firstColumn) lines.push(`<path d="M0 ${y}H${width}" stroke-width="${row % 3 ? 5 : 11}"/>`);
      // Only the remainders 0 to 2 have a colour: column 1, row 4 gives 27 % 13 = 1. The others
      // leave the block bare.
      const colour = ['#cfe6cf', '#e3e0d6', '#b9dfe8'][(column * 7 + row * 5) % 13];
      if (colour) parks.push(`<rect x="${x}" y="${y}" width="${BLOCK}" height="${BLOCK}" fill="${colour}"/>`);
    }
  }
  return `${parks.join('')}<g stroke="#fff">${lines.join('')}</g>`;
}

const pin = ([x, y]: number[], isEnd: boolean) =>
  isEnd
    ? `<path d="M${x} ${y}c-9-11-13-16-13-22a13 13 0 0 1 26 0c0 6-4 11-13 22z" fill="#b3261e"/><circle cx="${x}" cy="${y - 22}" r="5" fill="#fff"/>`
    : `<circle cx="${x}" cy="${y}" r="8" fill="#0f6b75" stroke="#fff" stroke-width="3"/>`;
