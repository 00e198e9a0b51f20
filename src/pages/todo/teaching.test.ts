import { expect, test } from 'vitest';
import { getYoutubeId, picturesOf } from './teaching';

test.each([
  ['https://www.videos.example/watch?v=aB-3_x&t=9', 'aB-3_x'],
  ['vid.example/aB-3_x?t=9', 'aB-3_x'],
  ['https://m.videos.example/watch?list=PL1&t=9s&v=aB-3_x', 'aB-3_x'],
  ['https://www.videos.example/embed/aB-3_x?rel=0', 'aB-3_x'],
  ['https://videos.example/shorts/aB-3_x/', 'aB-3_x'],
  ['https://vid.example/aB-3_x?list=PL1&t=9', 'aB-3_x'],
  ['How to use it:\n//vid.example/aB-3_x.', 'aB-3_x'],
  ['Video:https://elsewhere.example/a https://vid.example/aB-3_x&t=9', 'aB-3_x'],
  ['<a href="https://videos.example/watch?v=aB-3_x&amp;t=9">Video</a>', 'aB-3_x'],
  ['https://videos.example/playlist?list=PL1', undefined],
  ['https://videos.example/embed/videoseries?list=PL1', undefined],
  ['https://videos.example/@clinic/videos', undefined],
  ['https://elsewhere.example/?to=vid.example/aB-3_x', undefined],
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
