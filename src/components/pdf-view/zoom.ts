/** How large a document may be shown; 1 is its size on paper. */
const [MIN_SCALE, MAX_SCALE] = [0.25, 10];

/** About a tenth larger or smaller, at a round tenth. */
export function zoomStep(scale: number, direction: 'in' | 'out'): number {
  const hundredths = Math.round(direction === 'in' ? scale * 110 : scale / 0.011);
  return withinLimits((direction === 'in' ? Math.ceil(hundredths / 10) : Math.floor(hundredths / 10)) / 10);
}

export function withinLimits(scale: number): number {
  return Math.min(MAX_SCALE, Math.max(MIN_SCALE, scale));
}
