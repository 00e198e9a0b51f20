const MINUTE = 60_000;
const QUARTER = 15 * MINUTE;

/** Five minutes past a quarter of an hour, wherever the phone is: nobody takes it for a time that can be booked. */
export const inMinutes = (minutes: number) =>
  new Date(Math.round((Date.now() + (minutes - 5) * MINUTE) / QUARTER) * QUARTER + 5 * MINUTE).toISOString();

/** In the hospital's own time, as most dates come. */
export function inDays(days: number, time: string) {
  const date = new Date();
  date.setDate(date.getDate() + days);
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return `${year}-${String(month).padStart(2, '0')}-${String(day).padStart(2, '0')}T${time}`;
}

/** "HH:mm" */
export const timeNow = () => new Date().toTimeString().slice(0, 5);
