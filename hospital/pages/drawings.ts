/**
 * Composes pictures as strings of SVG markup. `drawing` takes a name and sends it one of three
 * ways: to a numbered map, a numbered portrait or a fixed scene. The scenes are put together once,
 * when the module loads, from helpers that return fragments; maps and portraits are composed anew
 * on each call. SVG paints in document order, so the order in which fragments are joined decides
 * what covers what. The view box has the size of the picture, so one unit of a coordinate is one
 * pixel.
 */
export const svg = (width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${width} ${height}" width="${width}" height="${height}">${content}</svg>`;

/**
 * Runs from the top left corner to the bottom right. `slide` and `photo` fill their background
 * through the id `g`, which must be unique in a document, so a picture can hold one such gradient
 * only.
 */
const gradient = (from: string, to: string) =>
  `<defs><linearGradient id="g" x1="0" y1="0" x2="1" y2="1"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient></defs>`;

/** Quiet towards the bottom, where the app writes the caption. */
const slide = (from: string, to: string, motif: string) =>
  svg(
    720,
    300,
    `${gradient(from, to)}<rect width="720" height="300" fill="url(#g)"/>` +
      `<circle cx="560" cy="70" r="190" fill="#fff" opacity=".07"/><circle cx="600" cy="40" r="120" fill="#fff" opacity=".08"/>` +
      `<g fill="none" stroke="#fff" stroke-width="9" stroke-linecap="round" stroke-linejoin="round" opacity=".85">${motif}</g>`,
  );

const photo = (content: string) =>
  svg(720, 405, `${gradient('#bfe3ea', '#eaf5f1')}<rect width="720" height="405" fill="url(#g)"/>${content}`);

/**
 * x and y are the top left corner of the first window. The steps of 46 and 48 leave a gap of 18
 * both ways between windows of 28 by 30.
 */
const windows = (x: number, y: number, columns: number, rows: number, colour: string) =>
  Array.from({ length: columns * rows }, (_, index) => {
    // Turns the running index into a cell, row by row. With 3 columns, index 5 is column 2 of row
    // 1, so windows(152, 116, 3, 4) draws it at x 244 and y 164.
    const [column, row] = [index % columns, Math.floor(index / columns)];
    return `<rect x="${x + column * 46}" y="${y + row * 48}" width="28" height="30" rx="3" fill="${colour}"/>`;
  }).join('');

/**
 * x is the middle of the trunk and y its top. The crown is painted second and reaches from y - 38
 * to y + 22, so it hides the upper half of the trunk.
 */
const tree = (x: number, y: number) =>
  `<rect x="${x - 4}" y="${y}" width="8" height="42" fill="#8a6a4d"/><circle cx="${x}" cy="${y - 8}" r="30" fill="#4f9a74"/>`;

/**
 * Centred on x and y, with `size` as the length of one arm. The round ends add half the stroke
 * width, so a size of 22 reaches about 29.7 from the centre.
 */
const cross = (x: number, y: number, size: number, colour: string) =>
  `<path d="M${x} ${y - size}V${y + size}M${x - size} ${y}H${x + size}" stroke="${colour}" stroke-width="${size * 0.7}" stroke-linecap="round"/>`;

/** Somebody holds an arm out, turned by so many degrees, or as the motion says. */
const shoulder = (degrees: number, motion = '') =>
  photo(
    `<rect y="330" width="720" height="75" fill="#dfe6e4"/><path d="M330 190v100l-26 90M330 290l26 90" stroke="#33444a" stroke-width="24" stroke-linecap="round" fill="none"/>` +
      `<path d="M330 180v90" stroke="#0f6b75" stroke-width="52" stroke-linecap="round"/><circle cx="330" cy="112" r="34" fill="#d9a77c"/>` +
      `<path d="M330 178h118" stroke="#d9a77c" stroke-width="20" stroke-linecap="round" transform="rotate(${degrees} 330 178)">${motion}</path>`,
  );

/**
 * `drawing` finds these by key, so a renamed key answers to another name. Angles grow clockwise
 * because y points down: 70 lowers the arm and -50 raises it. In the film the animation replaces
 * the fixed rotation, going from 70 to -50 and back in six seconds, about the same point 330 178,
 * so the shoulder itself stays still.
 */
const scenes: Record<string, string> = {
  'slide-vaccine': slide(
    '#0c5a63',
    '#3d9aa0',
    '<path d="M520 150l70-70M560 55l55 55M602 68l22-22M612 34l24 24M505 165l15-15M548 122l14 14M566 104l14 14"/>',
  ),
  'slide-heart': slide(
    '#7a2f45',
    '#c8686b',
    '<path d="M570 165c-70-46-86-78-70-104 16-25 50-22 70 8 20-30 54-33 70-8 16 26 0 58-70 104z"/><path d="M486 105h48l14-26 22 52 14-26h66"/>',
  ),
  'slide-family': slide(
    '#2f5d50',
    '#6fae8b',
    '<circle cx="520" cy="62" r="24"/><circle cx="620" cy="62" r="24"/><circle cx="570" cy="98" r="17"/><path d="M478 168c0-68 70-68 70-20M662 168c0-68-70-68-70-20M542 172c0-48 56-48 56 0"/>',
  ),
  'service-checkup': slide(
    '#0f6b75',
    '#7fc4bd',
    '<path d="M505 50v38a38 38 0 0 0 76 0V50M543 126v14a40 40 0 0 0 80 0v-14"/><circle cx="623" cy="108" r="16"/>',
  ),
  'service-home': slide(
    '#8a5a2b',
    '#d9a566',
    '<path d="M490 110l80-66 80 66M510 96v74h120V96M570 112v40M550 132h40"/>',
  ),
  'place-front': photo(
    `<rect x="130" y="90" width="460" height="240" rx="8" fill="#fff"/><rect x="290" y="50" width="140" height="280" rx="8" fill="#0f6b75"/>` +
      `${cross(360, 105, 22, '#fff')}${windows(152, 116, 3, 4, '#a9d5dd')}${windows(450, 116, 3, 4, '#a9d5dd')}` +
      `<rect x="325" y="250" width="70" height="80" rx="4" fill="#cdeaec"/><rect y="330" width="720" height="75" fill="#cfd8d4"/>${tree(90, 290)}${tree(640, 290)}`,
  ),
  'place-lobby': photo(
    `<rect y="300" width="720" height="105" fill="#dfe6e4"/><rect x="60" y="50" width="180" height="150" rx="6" fill="#fff"/>` +
      `<rect x="270" y="50" width="180" height="150" rx="6" fill="#fff"/><rect x="380" y="230" width="270" height="100" rx="12" fill="#0f6b75"/>` +
      `<rect x="370" y="222" width="290" height="16" rx="8" fill="#fff"/><circle cx="515" cy="170" r="26" fill="#e0ac84"/><path d="M470 222c0-34 90-34 90 0z" fill="#fff"/>` +
      `<rect x="70" y="270" width="220" height="46" rx="14" fill="#e4a25b"/><path d="M95 316v24M265 316v24" stroke="#8a6a4d" stroke-width="8"/>`,
  ),
  'place-room': photo(
    `<rect y="320" width="720" height="85" fill="#dfe6e4"/><rect x="420" y="50" width="220" height="140" rx="6" fill="#fff"/><path d="M530 50v140M420 120h220" stroke="#bfd6d8" stroke-width="6"/>` +
      `<rect x="80" y="220" width="380" height="70" rx="14" fill="#fff"/><rect x="170" y="206" width="290" height="70" rx="14" fill="#3d9aa0"/><rect x="92" y="196" width="86" height="40" rx="16" fill="#f4f6f7"/><path d="M100 290v50M440 290v50" stroke="#8fa3a8" stroke-width="10"/>`,
  ),
  'place-garden': photo(
    `<path d="M0 270q180-60 360 0t360 0v135H0z" fill="#9cc9a4"/><path d="M300 405q40-90 120-120" stroke="#f0e6d2" stroke-width="34" fill="none"/>` +
      `${tree(110, 230)}${tree(200, 250)}${tree(560, 225)}${tree(640, 250)}<rect x="400" y="290" width="120" height="14" rx="5" fill="#8a6a4d"/><path d="M415 304v26M505 304v26" stroke="#8a6a4d" stroke-width="8"/>`,
  ),
  'place-marina': photo(
    `<rect x="90" y="120" width="300" height="170" rx="8" fill="#fff"/><rect x="90" y="100" width="300" height="30" rx="8" fill="#0f6b75"/>${windows(120, 156, 5, 2, '#a9d5dd')}` +
      `<rect y="290" width="720" height="115" fill="#5aa9b8"/><path d="M500 330h130l-24 34h-82zM560 320V190l66 130z" fill="#fff"/><path d="M30 350q40-16 80 0t80 0 80 0" stroke="#fff" stroke-width="5" fill="none" opacity=".6"/>`,
  ),
  'shoulder-down': shoulder(70),
  'shoulder-up': shoulder(-50),
  'shoulder-film': shoulder(
    70,
    '<animateTransform attributeName="transform" type="rotate" values="70 330 178;-50 330 178;70 330 178" dur="6s" repeatCount="indefinite"/>',
  ),
  award: svg(
    120,
    120,
    '<path d="M42 70l-12 40 30-14 30 14-12-40z" fill="#c8686b"/><circle cx="60" cy="48" r="34" fill="#e9b949"/><circle cx="60" cy="48" r="24" fill="#f6d67c"/><path d="M50 48l8 8 14-16" stroke="#8a5600" stroke-width="6" fill="none" stroke-linecap="round" stroke-linejoin="round"/>',
  ),
};

/** Streets around a pin; each number gives another quarter. */
function map(number: number) {
  // Spreads neighbouring numbers over 0 to 159, and the same number keeps its map: 1 gives 67, 2
  // gives 134, 3 gives 41. As 67 and 160 share no factor, shifts repeat only after 160 numbers.
  const shift = (number * 67) % 160;
  // Shift 67 puts the water's left edge at y 267, the park at x 127 and the two movable upright
  // streets at x 187 and 413.25. These two never meet: one stays below 280, the other above 390.
  // The pin ignores the shift and comes last, so nothing covers it.
  return svg(
    720,
    360,
    `<rect width="720" height="360" fill="#eef1ec"/><path d="M0 ${250 + (shift % 50)}q200-70 400 10t320-20v140H0z" fill="#b9dfe8"/>` +
      `<rect x="${60 + shift}" y="40" width="130" height="90" rx="14" fill="#cfe6cf"/><g stroke="#fff" stroke-width="16" fill="none">` +
      `<path d="M0 ${90 + shift / 3}H720M0 190H720M${120 + shift} 0V260M${430 - shift / 4} 0V270M600 0L540 280"/></g>` +
      `<path d="M360 200c-44-52-52-70-52-92a52 52 0 0 1 104 0c0 22-8 40-52 92z" fill="#0f6b75"/><circle cx="360" cy="108" r="19" fill="#fff"/>`,
  );
}

/**
 * Keyed by the number in a `doctor-` name; a number without an entry has no portrait. For a scarf,
 * `hair` is the colour of the cloth.
 */
const PORTRAITS: Record<number, { skin: string; hair: string; cut: 'short' | 'long' | 'scarf'; glasses?: boolean }> = {
  102: { skin: '#d9a77c', hair: '#2d2320', cut: 'short', glasses: true },
  104: { skin: '#eac09c', hair: '#4a2f22', cut: 'long' },
  106: { skin: '#c98f63', hair: '#6e6a68', cut: 'short' },
  107: { skin: '#f0cbaa', hair: '#7a4a2a', cut: 'long', glasses: true },
  108: { skin: '#ddb08a', hair: '#3d7f88', cut: 'scarf' },
  110: { skin: '#e6b991', hair: '#8c5a6b', cut: 'scarf', glasses: true },
  111: { skin: '#b57b4f', hair: '#1f1a19', cut: 'short' },
  112: { skin: '#cf9a6e', hair: '#2b2422', cut: 'short', glasses: true },
  113: { skin: '#7d4f34', hair: '#1c1514', cut: 'long' },
  115: { skin: '#e9bd97', hair: '#2f2320', cut: 'long' },
};

function portrait(number: number) {
  const person = PORTRAITS[number];
  if (!person) return undefined;
  const { skin, hair, cut, glasses } = person;
  // Painted before the shoulders and the face, so that only its edges show around them. All three
  // strings are built and `cut` picks one.
  const behind = {
    short: '',
    long: `<path d="M62 170V92a58 58 0 0 1 116 0v78z" fill="${hair}"/>`,
    scarf: `<path d="M58 190V94a62 62 0 0 1 124 0v96z" fill="${hair}"/>`,
  }[cut];
  // Painted after the face, so that it lies over the forehead; the scarf's second shape also
  // covers the neck.
  const front = {
    short: `<path d="M74 100c-4-70 96-70 92 0-8-24-20-34-46-34s-38 10-46 34z" fill="${hair}"/>`,
    long: `<path d="M74 104c-2-76 94-76 92 0-14-10-30-20-40-36-12 18-34 30-52 36z" fill="${hair}"/>`,
    scarf: `<path d="M72 110c0-80 96-80 96 0-10-30-24-38-48-38s-38 8-48 38zM74 128c10 34 82 34 92 0l14 60H60z" fill="${hair}"/>`,
  }[cut];
  // Eyes, mouth and glasses follow `front`, so hair or cloth can't hide them. The lenses share
  // their centres with the eyes, and the bridge spans the gap between them, from 117 to 123.
  return svg(
    240,
    240,
    `<rect width="240" height="240" fill="#d7e9ea"/>${behind}<path d="M30 240c0-62 40-74 90-74s90 12 90 74z" fill="#fff"/>` +
      `<path d="M92 168l28 44 28-44z" fill="#3d9aa0"/><rect x="102" y="136" width="36" height="44" rx="16" fill="${skin}"/>` +
      `<ellipse cx="120" cy="106" rx="43" ry="50" fill="${skin}"/>${front}` +
      `<g fill="#2b2422"><circle cx="104" cy="108" r="4"/><circle cx="136" cy="108" r="4"/></g>` +
      `<path d="M106 130q14 12 28 0" stroke="#8f4b3e" stroke-width="4" fill="none" stroke-linecap="round"/>` +
      (glasses
        ? '<g fill="none" stroke="#33444a" stroke-width="3"><circle cx="104" cy="108" r="13"/><circle cx="136" cy="108" r="13"/><path d="M117 108h6"/></g>'
        : ''),
  );
}

/** The SVG of this name; undefined when there is none. */
export function drawing(name: string): string | undefined {
  // The whole name must match: `doctor-102` gives the kind `doctor-` and the number 102.
  // `slide-heart` gives null, which the empty list turns into undefined parts, so the name falls
  // through to `scenes`.
  const [, kind, number] = /^(map-f|doctor-)(\d+)$/.exec(name) ?? [];
  if (kind === 'map-f') return map(Number(number));
  if (kind === 'doctor-') return portrait(Number(number));
  return scenes[name];
}
