/** Of A4, in points. */
const [SHORT_EDGE, LONG_EDGE] = [595, 842];
const MARGIN = 56;

export interface PdfPage {
  heading: string;
  lines: string[];
  isLandscape?: boolean;
}

/** Letters that the fonts' standard encoding lacks, and the codes they get instead. */
const TURKISH = ['Ğ', 'ğ', 'İ', 'ı', 'Ş', 'ş'];
const GLYPHS = '/Gbreve /gbreve /Idotaccent /dotlessi /Scedilla /scedilla';
const FIRST_CODE = 128;

const toPdfText = (text: string) =>
  text
    .replace(/[\\()]/g, '\\$&')
    .replace(/[ĞğİıŞş]/g, (letter) => String.fromCharCode(FIRST_CODE + TURKISH.indexOf(letter)));

const font = (name: string) =>
  `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding << /Type /Encoding` +
  ` /BaseEncoding /WinAnsiEncoding /Differences [${FIRST_CODE} ${GLYPHS}] >> >>`;

function drawPage({ heading, lines }: PdfPage, number: number, width: number, height: number) {
  const top = height - MARGIN;
  return [
    `BT /Bold 18 Tf ${MARGIN} ${top} Td (${toPdfText(heading)}) Tj ET`,
    `0.8 G ${MARGIN} ${top - 14} m ${width - MARGIN} ${top - 14} l S`,
    `BT /Plain 12 Tf 20 TL ${MARGIN} ${top - 44} Td`,
    ...lines.map((line) => `(${toPdfText(line)}) Tj T*`),
    `ET BT /Plain 10 Tf ${width / 2} ${MARGIN / 2} Td (${number}) Tj ET`,
  ].join('\n');
}

/** Writes a PDF of plain text pages. */
export function createPdf(pages: PdfPage[]): Uint8Array<ArrayBuffer> {
  const firstPage = 5;
  const pageObjects = pages.flatMap((page, index) => {
    const [width, height] = page.isLandscape ? [LONG_EDGE, SHORT_EDGE] : [SHORT_EDGE, LONG_EDGE];
    const content = drawPage(page, index + 1, width, height);
    return [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${width} ${height}]` +
        ` /Resources << /Font << /Plain 3 0 R /Bold 4 0 R >> >>` +
        ` /Contents ${firstPage + 2 * index + 1} 0 R >>`,
      `<< /Length ${content.length} >>\nstream\n${content}\nendstream`,
    ];
  });
  const references = pages.map((_page, index) => `${firstPage + 2 * index} 0 R`);
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${references.join(' ')}] >>`,
    font('Helvetica'),
    font('Helvetica-Bold'),
    ...pageObjects,
  ];

  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  const table = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`);
  const start = file.length;
  file += `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${table.join('')}`;
  file += `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${start}\n%%EOF\n`;
  return new Uint8Array(Buffer.from(file, 'latin1'));
}
