/*
 * Writes a PDF by hand: the numbered objects, then a table of where each begins, then a trailer
 * that points to the table.
 */
import { Answer } from './answer';

/** A PDF file of one page: a heading, and lines below it. */
export function pdf(heading: string, lines: readonly string[]): Answer {
  const title = `BT /F1 20 Tf 24 TL 56 720 Td (${encoded(heading)}) Tj /F1 12 Tf T*`;
  const text = [title, ...lines.map((line) => `(${encoded(line)}) '`), 'ET'].join('\n');
  // An object's place here gives its number, and references such as `4 0 R` rely on it, so new
  // objects belong at the end.
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    '<< /Type /Page /Parent 2 0 R /MediaBox [0 0 612 792] /Contents 4 0 R /Resources << /Font << /F1 5 0 R >> >> >>',
    `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
  ];

  let file = '%PDF-1.4\n';
  let index = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n`;
  objects.forEach((object, i) => {
    // The offset must be taken before the object is appended.
    index += `${String(file.length).padStart(10, '0')} 00000 n \n`;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
  });
  const trailer = `trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
  return new Answer(200, file + index + trailer, 'application/pdf');
}

/** The file stays plain ASCII, so that its characters count as its bytes. */
function encoded(text: string): string {
  // "é" has the code 233 and becomes `\351`; a bracket is written likewise, since a bare one could
  // end the string.
  const octal = (sign: string) => `\\${sign.charCodeAt(0).toString(8).padStart(3, '0')}`;
  return text.replaceAll('’', "'").replace(/[()\\\u00a0-\u00ff]/g, octal);
}
