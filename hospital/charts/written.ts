import { pageOf } from '../pages/pages.ts';
import type { Block } from '../pdf.ts';

/** How the hospital's older system marks headings in its HTML. */
const MARK = '<IMAGE SRC="../../eCommon/images/mandatory.gif"></IMAGE>';

const row = (cells: string[], tag: string) => `<TR>${cells.map((text) => `<${tag}>${text}</${tag}>`).join('')}</TR>`;

function htmlOf(block: Block, mark: string) {
  if (typeof block === 'string') return `<P>${block}</P>`;
  if (!Array.isArray(block)) return `<H3>${block.heading}${mark}</H3>`;
  const [names, ...rows] = block;
  return `<TABLE>${row(names, 'TH')}${rows.map((cells) => row(cells, 'TD')).join('')}</TABLE>`;
}

const textOf = (block: Block) => {
  if (typeof block === 'string') return `${block}\n`;
  if (!Array.isArray(block)) return block.heading.toUpperCase();
  return `${block.map((cells) => cells.join(': ')).join('\n')}\n`;
};

/** A text in each of the forms in which the hospital's systems hand it out. */
export const written = {
  HTML: (blocks: Block[]) =>
    new Blob([`<HTML><BODY>${blocks.map((block) => htmlOf(block, MARK)).join('')}</BODY></HTML>`], {
      type: 'text/html',
    }),

  PLAIN: (blocks: Block[]) => new Blob([blocks.map(textOf).join('\n')], { type: 'text/plain' }),

  WEB: async (blocks: Block[], title: string) => {
    const body = blocks.map((block) => htmlOf(block, '')).join('');
    return new Blob([String(await pageOf({ locale: 'en', title, body }))], { type: 'text/html' });
  },
};
