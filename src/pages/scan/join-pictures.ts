/** The sheet that the PDF writer takes by itself, less a margin on each side; in millimetres. */
const MARGIN = 10;
const [WIDTH, HEIGHT] = [210 - 2 * MARGIN, 297 - 2 * MARGIN];

/** Makes one PDF of JPEG pictures, given as data addresses: each is whole on a page of its own. */
export async function joinPictures(pictures: string[]): Promise<Blob> {
  const { jsPDF } = await import('jspdf');
  const pdf = new jsPDF();
  for (const [index, picture] of pictures.entries()) {
    const { width, height } = pdf.getImageProperties(picture);
    const scale = Math.min(WIDTH / width, HEIGHT / height);
    if (index) pdf.addPage();
    pdf.addImage(picture, 'JPEG', MARGIN, MARGIN, width * scale, height * scale);
  }
  return pdf.output('blob');
}
