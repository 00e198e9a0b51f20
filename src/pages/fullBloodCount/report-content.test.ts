import { expect, test } from 'vitest';
import { readContent } from './report-content';

test('breaks and tabs in the texts of lab results become line breaks, for printers as HTML', () => {
  const text = '{"Events":[{"Test":"Urine","Result_Str":"Leucocytes<br/>Protein:<br/>none"}]}';
  const events = [{ Test: 'Urine', Result_Str: 'Leucocytes\nProtein:\nnone' }];
  expect(readContent('JSONFORMAT', text.replace('<br/>', '\r\n').replace('<br/>', '\t'))).toEqual({ text, events });
});

test('lab results may stand on several lines', () =>
  expect(readContent('JSONFORMAT', '{"Events": [\r\n\t{"Test": "\\"Iron\\""}\r\n]}\n')?.events).toEqual([
    { Test: '"Iron"' },
  ]));

test.each(['', '{"Events":', '7', 'null'])('lab results that can’t be read count as none: %s', (text) =>
  expect(readContent('JSONFORMAT', text)).toBeUndefined(),
);

test('a body without a list of results has none', () =>
  expect(readContent('JSONFORMAT', '{"Events":{}}')?.events).toEqual([]));

test('written reports are HTML, less the pictures that only the hospital has, or text with line breaks', () => {
  const mark = '<IMAGE SRC="../../eCommon/images/mandatory.gif"></IMAGE>';
  const html = '<HTML><P>Plan</P>\n</HTML>';
  expect(readContent('CLOBFORMAT', `<HTML>${mark}<P>Plan${mark}</P>\n</HTML>`)).toEqual({ text: html, html });
  expect(readContent('CLOBFORMAT', 'Plan\nRest')).toEqual({ text: 'Plan\nRest', html: 'Plan<br />Rest' });
  const table = 'TEST   TODAY   BEFORE\nLead           <LOD';
  expect(readContent('CLOBFORMAT', table)?.html).toBe(`<pre>${table.replace('\n', '<br />')}</pre>`);
});
