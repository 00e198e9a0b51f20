import { expect, test } from 'vitest';
import { keepLooseSigns } from './loose-signs';

test.each([
  ['<LOD', '&lt;LOD'],
  ['Potassium <lower limit', 'Potassium &lt;lower limit'],
  ['<b>Lead</b> <LOD<br/>Zinc <lower limit, CRP >upper', '<b>Lead</b> &lt;LOD<br/>Zinc &lt;lower limit, CRP >upper'],
  ['<p title="a > b">5 < 6</p><o:p></o:p>', '<p title="a > b">5 < 6</p><o:p></o:p>'],
  ['<IMAGE SRC="a.gif"></IMAGE><!-- <LOD -->', '<IMAGE SRC="a.gif"></IMAGE><!-- &lt;LOD -->'],
])('%s becomes %s', (html, kept) => expect(keepLooseSigns(html)).toBe(kept));
