import { expect, test } from 'vitest';
import { documentDate } from './document-dates';

test.each([
  ['05-Mar-2024', 'Tue, Mar 5th 2024'],
  ['2024-03-05', 'Tue, Mar 5th 2024'],
  ['2024-03-05T09:30:00', 'Tue, Mar 5th 2024'],
  ['2024-02-31', '2024-02-31'],
  ['soon 1', 'soon 1'],
  ['', ''],
  [undefined, ''],
])('%s shows as "%s"', (text, expected) => expect(documentDate(text)).toBe(expected));
