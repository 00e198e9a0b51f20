/**
 * Turns points into compact text and back. The encoder works in whole hundred-thousandths of a
 * degree and stores differences, which the decoder adds up again, so both must keep the same
 * order, latitude first.
 */
export type Point = [latitude: number, longitude: number];

const PRECISION = 1e5;

/** Writes a line as map services do: each point as its distance from the last one, in characters of five bits. */
export function encodeLine(points: Point[]): string {
  let last: Point = [0, 0];
  return points
    .map((point) => {
      const rounded = point.map((degrees) => Math.round(degrees * PRECISION)) as Point;
      const text = rounded.map((value, index) => encodeNumber(value - last[index])).join('');
      // Keeps the rounded point, so that rounding errors don't pile up along the line.
      last = rounded;
      return text;
    })
    .join('');
}

export function decodeLine(text: string): Point[] {
  const numbers: number[] = [];
  let [value, shift] = [0, 0];
  for (const character of text) {
    const code = character.charCodeAt(0) - 63;
    value |= (code & 31) << shift;
    shift += 5;
    // From 32 up, more of the same number follows.
    if (code >= 32) continue;
    numbers.push(value & 1 ? ~(value >> 1) : value >> 1);
    [value, shift] = [0, 0];
  }
  let [latitude, longitude] = [0, 0];
  return Array.from({ length: numbers.length / 2 }, (_, index) => {
    latitude += numbers[index * 2];
    longitude += numbers[index * 2 + 1];
    return [latitude / PRECISION, longitude / PRECISION];
  });
}

function encodeNumber(value: number): string {
  // Moves the sign into the lowest bit: 1 becomes 2, -1 becomes 1.
  let rest = value < 0 ? ~(value << 1) : value << 1;
  let text = '';
  for (; rest >= 32; rest >>= 5) text += String.fromCharCode((32 | (rest & 31)) + 63);
  return text + String.fromCharCode(rest + 63);
}
