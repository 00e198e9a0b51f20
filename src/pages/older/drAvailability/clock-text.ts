/** "14:05" as "2:05PM"; what isn't a time of day stays as it is. */
export function tConvert(time: string): string {
  const [, hour, rest] = /^([01]\d|2[0-3])((?::[0-5]\d){1,2})$/.exec(time) ?? [];
  return hour ? `${Number(hour) % 12 || 12}${rest}${Number(hour) < 12 ? 'AM' : 'PM'}` : time;
}
