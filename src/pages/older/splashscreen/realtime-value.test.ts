import { expect, test } from 'vitest';
import { changedValue } from './realtime-value';

const value = { a: 'one', b: { c: 2, d: 3 } };

test.each([
  ['all of it', '/', { e: 5 }, false, { e: 5 }],
  ['one part', '/a', 'new', false, { a: 'new', b: { c: 2, d: 3 } }],
  ['a part that goes', '/a', null, false, { b: { c: 2, d: 3 } }],
  ['a part of a part that wasn’t there', '/e/f', 1, false, { ...value, e: { f: 1 } }],
  ['some parts, the others stay', '/b', { c: null, 'e/f': 4 }, true, { a: 'one', b: { d: 3, e: { f: 4 } } }],
  ['some parts at the top', '/', { a: 1 }, true, { a: 1, b: { c: 2, d: 3 } }],
])('%s', (_what, path, data, isMerged, result) => {
  expect(changedValue(value, { path, data }, isMerged)).toEqual(result);
});
