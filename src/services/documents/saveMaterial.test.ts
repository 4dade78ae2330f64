import { clearRecordedReports, recordedReports } from '@/platform/crashReporting/memory';
import { files } from '@/platform/files';
import { STUDENT_FOLDER } from '@/platform/files/studentFiles';
import { networkStatus } from '@/utils/networkStatus';
import { type MaterialKind, materialFileName } from './materialFileName';
import { type SaveOptions, saveMaterial } from './saveMaterial';

jest.mock('@/platform/files', () => jest.requireActual('@/platform/files/index.web'));

const FOLDER = 'file:///picked';
const WORK = `${STUDENT_FOLDER}/material-share`;
const namesIn = (folder: string) => files.list(folder).map(({ name }) => name);

let server: jest.SpyInstance;
let picker: jest.SpyInstance;

const save = (options: Partial<SaveOptions> = {}) =>
  saveMaterial({
    url: 'https://files.test/a.pdf?sig=1',
    title: 'Deneme 3',
    kind: 'pdf',
    ...options,
  });

beforeEach(() => {
  for (const folder of [FOLDER, `${STUDENT_FOLDER}/documents`, WORK]) {
    if (files.exists(folder)) files.remove(folder);
  }
  files.makeDirectory(FOLDER);
  clearRecordedReports();
  server = jest.spyOn(globalThis, 'fetch').mockImplementation(async () => new Response('content'));
  picker = jest.spyOn(files, 'pickDirectory').mockResolvedValue(FOLDER);
});
afterEach(() => jest.restoreAllMocks());

test.each<[string, string, MaterialKind, string]>([
  ['Week 3: Notes?', 'https://a/Notes%20Final.PDF?x=1', 'pdf', 'Week 3 Notes.pdf'],
  ['Report.PDF', 'https://a/r.pdf', 'pdf', 'Report.pdf'],
  [' /:* ', 'https://a/Notes%20Final.PDF#p2', 'pdf', 'Notes Final.pdf'],
  ['', 'https://a/100%.docx', 'generic', '100%.docx'],
  ['', 'https://a/', 'pdf', 'material.pdf'],
  ['', 'https://a/', 'generic', 'material.bin'],
  ['..\\..\n/etc', 'https://a/b.pdf', 'pdf', '....etc.pdf'],
  [`${'x'.repeat(79)}😀 end`, 'https://a/b.pdf', 'pdf', `${'x'.repeat(79)}.pdf`],
])('%j from %s, %s, is saved as %j', (title, address, kind, name) => {
  expect(materialFileName(title, address, kind)).toBe(name);
});

test('a document lands in the picked folder, which the next picker opens at', async () => {
  await expect(save()).resolves.toBe('saved');
  expect(await files.readText(files.addressIn(FOLDER, 'Deneme 3.pdf'))).toBe('content');
  expect(namesIn(WORK)).toEqual([]);

  await expect(save({ url: 'https://files.test/a.pdf?sig=2', title: 'Copy' })).resolves.toBe(
    'saved',
  );
  expect(server).toHaveBeenCalledTimes(1);
  expect(picker).toHaveBeenLastCalledWith(FOLDER);

  await save({ url: 'https://files.test/list.docx', title: 'List', kind: 'generic' });
  expect(namesIn(FOLDER)).toEqual(['Deneme 3.pdf', 'Copy.pdf', 'List.docx']);
});

test('a closed picker is no failure', async () => {
  picker.mockRejectedValue(new Error('The file picker was cancelled by the user'));
  await expect(save()).resolves.toBe('dismissed');
  expect(namesIn(WORK)).toEqual([]);
  expect(recordedReports()).toEqual([]);
});

test("two saves at once do not take each other's copy", async () => {
  let pick = (_folder: string) => {};
  picker.mockImplementationOnce(
    () =>
      new Promise<string>((resolve) => {
        pick = resolve;
      }),
  );
  const first = save({ url: 'https://files.test/1.zip', title: 'One', kind: 'generic' });
  await new Promise((resolve) => setTimeout(resolve, 0));
  await save({ url: 'https://files.test/2.zip', title: 'Two', kind: 'generic' });
  pick(FOLDER);
  await expect(first).resolves.toBe('saved');
  expect(namesIn(FOLDER)).toEqual(['Two.zip', 'One.zip']);
});

test('a file that can not be written is taken away again and reported without its address', async () => {
  jest.spyOn(files, 'writeBytes').mockImplementation(() => {
    throw new Error('No space for https://files.test/a.pdf?sig=secret here');
  });
  await expect(save()).rejects.toMatchObject({ reason: 'io' });
  expect(namesIn(FOLDER)).toEqual([]);
  expect(recordedReports()).toEqual([
    {
      kind: 'exception',
      error: new Error('Material download failed at write: io'),
      tags: { flow: 'material_download', stage: 'write', reason: 'io', host: 'files.test' },
      extra: { detail: 'No space for <url> here' },
      fingerprint: ['material_download', 'write', 'io', ''],
    },
  ]);
});

test.each([
  ['a refusal', () => new Response('', { status: 403 }), 'http', { http_status: '403' }],
  ['an empty file', () => new Response(''), 'io', {}],
  ['no connection', () => Promise.reject(new TypeError('Failed to fetch')), 'offline', undefined],
])('%s while fetching', async (_name, answer, reason, tags) => {
  networkStatus.handleState({ isConnected: reason !== 'offline' });
  server.mockImplementation(async () => answer());
  await expect(save()).rejects.toMatchObject({ reason });
  networkStatus.handleState({ isConnected: true });
  expect(picker).not.toHaveBeenCalled();
  expect(recordedReports()).toMatchObject([
    tags ? { kind: 'exception', tags } : { kind: 'breadcrumb', message: 'error.expected' },
  ]);
});

test('leaving before the picker opens ends a save without a report', async () => {
  const leaving = new AbortController();
  const saving = save({ signal: leaving.signal });
  leaving.abort();
  await expect(saving).rejects.toMatchObject({ reason: 'cancelled' });
  expect(picker).not.toHaveBeenCalled();
  expect(recordedReports()).toEqual([]);
});
