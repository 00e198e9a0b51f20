import { expect, test } from 'vitest';
import { getYoutubeId, picturesOf } from './teaching';

test.each([
  ['https://www.videos.example/watch?v=aB-3_x&t=9', 'aB-3_x'],
  ['vid.example/aB-3_x?t=9', 'aB-3_x'],
  ['https://vid.example/"><script>', undefined],
  ['https://vidXexample/aB-3_x', undefined],
  ['https://elsewhere.example/watch?v=aB-3_x', undefined],
  ['', undefined],
])('%s leads to the video %s', (educationalvideo, id) =>
  expect(getYoutubeId({ educationalvideo }, ['videos.example', 'vid.example'])).toBe(id),
);

test.each([
  [
    [{ image: 'a' }, { image: 'b' }],
    ['a', 'b'],
  ],
  ['[{"image":"a"}]', ['a']],
  ['[]', []],
  ['a', []],
  [undefined, []],
])('pictures come as %o', (educationalimage, pictures) => expect(picturesOf({ educationalimage })).toEqual(pictures));
