import type { StoredFile } from './files';

/** A4, in points. */
const [WIDTH, HEIGHT, MARGIN] = [595, 842, 56];
const LINES_A_PAGE = 36;
const LETTERS_A_LINE = 80;

/** A line that starts the next page. */
export const NEW_PAGE = '\f';

/** The faces that every reader brings along have Latin letters only. */
const literal = (text: string) => `(${text.replace(/[^ -~\xa0-\xff]/gu, '?').replace(/[\\()]/g, '\\$&')})`;

const wrapped = (line: string) => line.match(new RegExp(`\\S.{0,${LETTERS_A_LINE - 1}}(?=\\s|$)|\\S+`, 'g')) ?? [''];

function pagesOf(lines: string[]): string[][] {
  const pages: string[][] = [[]];
  for (const line of lines.flatMap(one => (one === NEW_PAGE ? [one] : wrapped(one)))) {
    if (line === NEW_PAGE || pages.at(-1)!.length === LINES_A_PAGE) pages.push([]);
    if (line !== NEW_PAGE) pages.at(-1)!.push(line);
  }
  return pages;
}

function drawing(title: string, lines: string[], footer: string): string {
  const content = [
    `BT /Bold 18 Tf ${MARGIN} ${HEIGHT - MARGIN - 18} Td ${literal(title)} Tj`,
    '/Plain 12 Tf 18 TL T*',
    ...lines.map(line => `${literal(line)} '`),
    `ET BT /Plain 9 Tf ${MARGIN} ${MARGIN / 2} Td ${literal(footer)} Tj ET`,
  ].join('\n');
  return `<< /Length ${content.length} >>\nstream\n${content}\nendstream`;
}

/** A document with the title on each of its pages. Long lines are broken, and many go on over further pages. */
export function pdfOf(title: string, lines: string[]): StoredFile {
  const pages = pagesOf(lines);
  const face = (name: string) => `<< /Type /Font /Subtype /Type1 /BaseFont /${name} /Encoding /WinAnsiEncoding >>`;
  const resources = `<< /Font << /Plain ${face('Helvetica')} /Bold ${face('Helvetica-Bold')} >> >>`;
  // Objects count from 1: the catalogue, the list of pages, then each page followed by its drawing.
  const numberOf = (page: number) => 3 + 2 * page;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Count ${pages.length} /Kids [${pages.map((_, page) => `${numberOf(page)} 0 R`).join(' ')}] >>`,
    ...pages.flatMap((onPage, page) => [
      `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 ${WIDTH} ${HEIGHT}] /Resources ${resources} /Contents ${numberOf(page) + 1} 0 R >>`,
      drawing(title, onPage, `Page ${page + 1} of ${pages.length}`),
    ]),
  ];

  let text = '%PDF-1.4\n';
  let table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  objects.forEach((object, index) => {
    table += `${`${text.length}`.padStart(10, '0')} 00000 n \n`;
    text += `${index + 1} 0 obj\n${object}\nendobj\n`;
  });
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${text.length}\n%%EOF\n`;
  return { type: 'application/pdf', bytes: Buffer.from(text + table + trailer, 'latin1') };
}
