import { files } from '@/platform/files';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';
import { networkStatus } from '@/utils/networkStatus';
import {
  documentCacheKey,
  documentFile,
  pagesDirectory,
  removeCachedDocument,
  sweepDocumentCache,
} from './documentCache';
import { classifyDownloadError, DocumentDownloadError } from './documentDownloadError';
import { downloadDocument } from './downloadDocument';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files/index.web'));

const ROOT = `${STUDENT_FOLDER}/documents`;
const namesInCache = () => (files.exists(ROOT) ? files.list(ROOT).map(({ name }) => name) : []);

type Answer = { send: (text: string) => void; end: () => void };
let server: jest.SpyInstance;
let answers: Answer[] = [];

/** A server that answers piece by piece, when the test says so. */
function serve(headers: Record<string, string> = {}) {
  server.mockImplementation(async (_address: string, init?: RequestInit) => {
    const body = new ReadableStream<Uint8Array>({
      start: (controller) => {
        init?.signal?.addEventListener('abort', () => controller.error(abortError()));
        answers.push({
          send: (text) => controller.enqueue(new TextEncoder().encode(text)),
          end: () => controller.close(),
        });
      },
    });
    return new Response(body, { headers });
  });
}

const abortError = () => Object.assign(new Error('Aborted'), { name: 'AbortError' });
const nextTurn = () => new Promise((resolve) => setTimeout(resolve, 0));

async function cache(address: string, text = 'document') {
  server.mockImplementationOnce(async () => new Response(text));
  return downloadDocument(address);
}

beforeEach(() => {
  if (files.exists(ROOT)) files.remove(ROOT);
  answers = [];
  server = jest.spyOn(globalThis, 'fetch');
  serve();
});
afterEach(() => jest.restoreAllMocks());

test.each([
  ['https://a/x.pdf?sig=1#p2', 'https://a/x.pdf?sig=2', true],
  ['https://a/x.PDF?sig=1', 'https://a/x.PDF', true],
  ['https://a/x.pdf', 'https://a/X.pdf', false],
  ['https://a/download?f=a.pdf', 'https://a/download?f=b.pdf', false],
  ['https://a/download?f=a.pdf#p2', 'https://a/download?f=a.pdf', true],
])('%s and %s share one copy: %s', async (one, other, isSame) => {
  expect((await documentCacheKey(one)) === (await documentCacheKey(other))).toBe(isSame);
});

describe('a document that two screens want at once', () => {
  test('is fetched once; who joins later hears of the rest', async () => {
    serve({ 'content-length': '10' });
    const early = jest.fn();
    const late = jest.fn();
    const first = downloadDocument('https://a/x.pdf?sig=1', { onProgress: early });
    await nextTurn();
    answers[0]?.send('half.');
    await nextTurn();
    const second = downloadDocument('https://a/x.pdf?sig=2', { onProgress: late });
    await nextTurn();
    answers[0]?.send('whole');
    answers[0]?.end();

    expect(await first).toEqual({ fileUri: expect.any(String), fromCache: false });
    expect(await second).toEqual(await first);
    expect(await files.readText((await first).fileUri)).toBe('half.whole');
    expect([early.mock.calls, late.mock.calls]).toEqual([[[0.5], [1]], [[1]]]);
    expect(server).toHaveBeenCalledTimes(1);
    expect(await downloadDocument('https://a/x.pdf')).toMatchObject({ fromCache: true });
  });

  test('stays under way until the last of them leaves', async () => {
    const [one, other] = [new AbortController(), new AbortController()];
    const first = downloadDocument('https://a/x.pdf', { signal: one.signal });
    const second = downloadDocument('https://a/x.pdf', { signal: other.signal });
    await nextTurn();

    one.abort();
    await expect(first).rejects.toMatchObject({ reason: 'cancelled' });
    expect(server.mock.calls[0][1].signal.aborted).toBe(false);

    other.abort();
    await expect(second).rejects.toMatchObject({ reason: 'cancelled' });
    expect(server.mock.calls[0][1].signal.aborted).toBe(true);
    await nextTurn();
    expect(namesInCache()).toEqual([]);

    const again = downloadDocument('https://a/x.pdf');
    await nextTurn();
    answers[1]?.send('document');
    answers[1]?.end();
    await expect(again).resolves.toMatchObject({ fromCache: false });
  });

  test('is given up at once when its only caller has left already', async () => {
    const left = new AbortController();
    left.abort();
    await expect(
      downloadDocument('https://a/x.pdf', { signal: left.signal }),
    ).rejects.toMatchObject({ reason: 'cancelled' });
    await nextTurn();
    expect(namesInCache()).toEqual([]);
  });
});

test('an empty answer is a failure and leaves nothing', async () => {
  await expect(cache('https://a/x.pdf', '')).rejects.toMatchObject({
    reason: 'io',
    message: 'empty download',
  });
  expect(namesInCache()).toEqual([]);
});

test('an empty copy is fetched again', async () => {
  const { fileUri } = await cache('https://a/x.pdf');
  files.writeText(fileUri, '');
  expect(await cache('https://a/x.pdf', 'whole')).toEqual({ fileUri, fromCache: false });
  expect(await files.readText(fileUri)).toBe('whole');
});

describe('a sweep', () => {
  const addressOf = (name: string) => `https://a/${name}.pdf`;
  const isCached = async (name: string) =>
    files.exists(documentFile(await documentCacheKey(addressOf(name))));
  const cachedOf = async (names: string[]) => {
    const found = await Promise.all(names.map(isCached));
    return names.filter((_name, index) => found[index]).join('');
  };

  async function cacheInOrder(sizes: Record<string, number>) {
    let now = Date.now();
    const clock = jest.spyOn(Date, 'now').mockImplementation(() => now);
    for (const [name, size] of Object.entries(sizes)) {
      now += 1000;
      await cache(addressOf(name), 'x'.repeat(size));
      pagesDirectory(await documentCacheKey(addressOf(name)));
    }
    clock.mockRestore();
  }

  test('leaves the three documents used last, and nothing of the others', async () => {
    await cacheInOrder({ a: 1, b: 1, c: 1, d: 1, e: 1 });
    sweepDocumentCache();
    expect(await cachedOf(['a', 'b', 'c', 'd', 'e'])).toBe('cde');
    expect(namesInCache()).toHaveLength(3 * 3);
  });

  test.each([
    ['what does not fit goes, smaller ones behind it stay', {}, 'bd'],
    ['the document about to be shown stays, and counts', { except: 'c' }, 'cd'],
    ['an old document about to be shown stays', { except: 'a' }, 'abd'],
  ])('%s', async (_name, { except }: { except?: string }, expected) => {
    await cacheInOrder({ a: 5, b: 20, c: 160, d: 100 });
    const exceptKey = except && (await documentCacheKey(addressOf(except)));
    sweepDocumentCache({ maxBytes: 150, exceptKey });
    expect(await cachedOf(['a', 'b', 'c', 'd'])).toBe(expected);
  });

  test('spares a running download, not one that an earlier run of the app left', async () => {
    const key = await documentCacheKey(addressOf('x'));
    const download = downloadDocument(addressOf('x'));
    await nextTurn();
    files.writeText(`${ROOT}/${key}.77.pdf.part`, 'left');
    answers[0]?.send('document');
    await nextTurn();
    sweepDocumentCache();
    removeCachedDocument(key);
    answers[0]?.end();
    await expect(download).resolves.toMatchObject({ fromCache: false });
    expect(namesInCache().filter((name) => name.endsWith('.part'))).toEqual([]);
  });

  test('makes no folder where none is', () => {
    sweepDocumentCache();
    expect(files.exists(ROOT)).toBe(false);
  });
});

test.each([
  ['a refusal', new Error('Server said HTTP 404'), true, 'http'],
  ['another refusal', 'response has STATUS: 500', false, 'http'],
  ['no connection', new Error('HTTPS failed'), false, 'offline'],
  ['a full disk', new Error('No space left'), true, 'io'],
  ['an abort', abortError(), false, 'cancelled'],
  ['a known failure', new DocumentDownloadError('io'), false, 'io'],
])('%s is told apart', async (_name, failure, isConnected, reason) => {
  networkStatus.handleState({ isConnected });
  expect(await classifyDownloadError(failure)).toMatchObject({ reason });
  networkStatus.handleState({ isConnected: true });
});
