import { expect, test } from 'vitest';
import { initials } from './initials';

test.each([
  ['', ''],
  ['  john smith ', 'js'],
  ['John', 'J'],
  ['Mr.  John Smith', 'JS'],
  ['Dr. Mrs. Jane Doe', 'JD'],
  ['Dr.', 'D'],
  ['mr. John', 'mJ'],
  ['John Ronald Smith', 'JR'],
])('"%s" gives "%s"', (name, letters) => expect(initials(name)).toBe(letters));
