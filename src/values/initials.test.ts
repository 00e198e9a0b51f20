import { expect, test } from 'vitest';
import { initials } from './initials';

test.each([
  ['', ''],
  ['  john smith ', 'JS'],
  ['John', 'J'],
  ['Mr.  John Smith', 'JS'],
  ['Dr. Mrs. Jane Doe', 'JD'],
  ['Dr.', 'D'],
  ['mr. John', 'MJ'],
  ['John Ronald Smith', 'JR'],
])('"%s" gives "%s"', (name, letters) => expect(initials(name)).toBe(letters));
