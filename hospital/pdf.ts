/** A heading, a paragraph, or a table whose first row holds the names of its columns. */
export type Block = { heading: string } | string | string[][];

/** What the hospital writes about a patient. */
export interface Letter {
  title: string;
  /** Who it is about and who wrote it, a line each. */
  about: string[];
  /** Each of them begins on a page of its own. */
  pages: Block[][];
}

const [LEFT, RIGHT, TOP, BOTTOM] = [20, 190, 24, 275];

/** The letter as a PDF file on A4, with the group's name on top of each page and its number at the foot. */
export async function writePdf({ title, about, pages }: Letter): Promise<Blob> {
  const { jsPDF } = await import('jspdf');
  const pdf = new jsPDF();
  let y = TOP;

  /** Answers how much height the text takes. */
  const write = (text: string, { x = LEFT, width = RIGHT - LEFT, size = 13, bold = false } = {}) => {
    pdf.setFontSize(size).setFont('helvetica', bold ? 'bold' : 'normal');
    const lines = pdf.splitTextToSize(text, width) as string[];
    pdf.text(lines, x, y);
    return lines.length * size * 0.45;
  };
  const makeRoom = (height: number) => {
    if (y + height <= BOTTOM) return;
    pdf.addPage();
    y = TOP;
  };
  const writeTable = ([names, ...rows]: string[][]) => {
    const width = (RIGHT - LEFT) / names.length;
    for (const row of [names, ...rows]) {
      makeRoom(12);
      y += Math.max(...row.map((text, column) => write(text, cell(column, width, row === names))));
      pdf.setDrawColor(200).line(LEFT, y - 3.5, RIGHT, y - 3.5);
      y += 2;
    }
  };

  y += write(title, { size: 22, bold: true });
  for (const line of about) y += write(line, { size: 11 });
  for (const [number, blocks] of pages.entries()) {
    if (number) makeRoom(Infinity);
    for (const block of blocks) {
      y += 5;
      makeRoom(24);
      if (Array.isArray(block)) writeTable(block);
      else if (typeof block === 'string') y += write(block);
      else y += write(block.heading, { size: 15, bold: true }) - 3;
    }
  }

  const count = pdf.getNumberOfPages();
  for (let page = 1; page <= count; page++) {
    pdf.setPage(page).setFontSize(9).setFont('helvetica', 'normal').setTextColor('#0f6b75');
    pdf.text('Meridane Hospitals', LEFT, 12);
    pdf.text(`Page ${page} of ${count}`, RIGHT, 287, { align: 'right' });
  }
  return new Blob([pdf.output('arraybuffer')], { type: 'application/pdf' });
}

const cell = (column: number, width: number, bold: boolean) => ({
  x: LEFT + column * width,
  width: width - 3,
  size: 11,
  bold,
});
