import type { Context } from 'hono';
import { refuse } from '../answers';
import { createPdf, type PdfPage } from '../pdf';
import type { Area } from '../world';

const QUESTIONS_PER_PAGE = 5;

function questionPage(_: unknown, page: number): PdfPage {
  const questions = Array.from({ length: QUESTIONS_PER_PAGE }, (_, index) => {
    const number = page * QUESTIONS_PER_PAGE + index + 1;
    const [a, b] = [number + 2, 3 * number - 1];
    const options = [-2, -1, 0, 1, 2].map((by, option) => `${'ABCDE'[option]}) ${a * b + by}`);
    return [
      `${number}. Kenar uzunlukları ${a} cm ve ${b} cm olan bir dikdörtgenin`,
      'alanı kaç santimetrekaredir?',
      options.join('      '),
      '',
    ];
  });
  return { heading: 'Deneme Sınavı 3 · Matematik', lines: questions.flat() };
}

const booklet = createPdf([
  ...Array.from({ length: 6 }, questionPage),
  {
    heading: 'Cevap Anahtarı',
    lines: ['Bütün soruların doğru cevabı C seçeneğidir.'],
    isLandscape: true,
  },
]);

const notes = createPdf([
  {
    heading: 'Ders Notu · Işığın Kırılması',
    lines: ['Işık yoğun ortama geçerken normale yaklaşır.', 'Az yoğun ortama geçerken uzaklaşır.'],
  },
]);

const announcement = `<!doctype html>
<html lang="tr">
  <meta charset="utf-8">
  <meta name="viewport" content="width=device-width">
  <title>Duyuru</title>
  <body style="font: 18px/1.5 sans-serif; margin: 24px">
    <h1>Deneme kulübü duyurusu</h1>
    <p>Üçüncü deneme bu cumartesi saat 10.00'da başlıyor.</p>
  </body>
</html>`;

const PDF = 'application/pdf';
const files: Record<string, { type: string; content: Uint8Array<ArrayBuffer> | string }> = {
  'deneme-3.pdf': { type: PDF, content: booklet },
  'ders-notu.pdf': { type: PDF, content: notes },
  'bos.pdf': { type: PDF, content: '' },
  'duyuru.html': { type: 'text/html; charset=utf-8', content: announcement },
};

function send(c: Context, name: string) {
  const file = files[name];
  if (!file) return refuse(404, 'file_not_found', 'There is no such file.');
  const content = new Blob([file.content]);
  // A server that writes a document while it sends it can't tell its length.
  const length: Record<string, string> =
    c.req.query('length') === 'unknown'
      ? { 'transfer-encoding': 'chunked' }
      : { 'content-length': String(content.size) };
  return c.body(content.stream(), 200, { 'content-type': file.type, ...length });
}

/** Booklets, lesson notes and pages that the app shows in its document viewer. */
export const documents: Area = (api) => {
  api.get('/files/documents/:name', (c) => send(c, c.req.param('name')));
  api.get('/files/download', (c) => send(c, c.req.query('file') ?? ''));
};
