import { expect, test } from 'vitest';
import { isSameContent } from './same-content';

test.each<[string, unknown, unknown, boolean]>([
  ['fields in another order', { a: 1, b: [{ c: 'x', d: null }] }, { b: [{ d: null, c: 'x' }], a: 1 }, true],
  ['entries in another order', [1, 2], [2, 1], false],
  ['a field more', { a: 1 }, { a: 1, b: 2 }, false],
  ['another field without a value', { a: undefined }, { b: undefined }, false],
  ['nothing for a record', { a: {} }, { a: null }, false],
  ['a list for a record', { a: [] }, { a: {} }, false],
  ['a number for its text', { a: 1 }, { a: '1' }, false],
])('%s', (_, one, other, expected) => expect(isSameContent(one, other)).toBe(expected));
