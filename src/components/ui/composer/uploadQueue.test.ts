import { createUploadQueue, hasUnfinishedUploads } from './uploadQueue';

/** An uploader whose uploads end when the test says so. */
function fakeUploader() {
  const started: string[] = [];
  const aborted: string[] = [];
  const ends = new Map<string, { store: () => void; fail: (name?: string) => void }>();
  const upload = (url: string) => {
    started.push(url);
    const promise = new Promise<{ s3_key: string }>((resolve, reject) => {
      ends.set(url, {
        store: () => resolve({ s3_key: `key of ${url}` }),
        fail: (name = 'Error') => reject(Object.assign(new Error(), { name })),
      });
    });
    return { promise, abort: () => void aborted.push(url) };
  };
  const end = async (url: string, how: 'store' | 'fail', name?: string) => {
    ends.get(url)?.[how](name);
    await new Promise(process.nextTick);
  };
  return { upload, started, aborted, end };
}

const file = (id: string) => ({ id, name: `${id}.pdf`, url: id });
const files = (ids: string) => [...ids].map(file);
const statusesOf = ({ getItems }: ReturnType<typeof createUploadQueue>) =>
  getItems().map(({ id, status }) => `${id} ${status}`);

test('three files are uploaded at a time, in their order', async () => {
  const { upload, started, end } = fakeUploader();
  const queue = createUploadQueue(upload, 2.5);
  queue.addPending(files('abcde'));
  expect(started).toEqual([]);
  for (const item of files('abcde')) queue.finalize(item.id, item);
  expect(started).toEqual(['a', 'b', 'c']);

  await end('b', 'store');
  expect(started).toEqual(['a', 'b', 'c', 'd']);
  expect(queue.getItems()[1]).toMatchObject({ status: 'success', s3Key: 'key of b' });
  queue.addFiles([...files('ab'), file('f'), file('f')]);
  expect(statusesOf(queue)).toEqual([
    'a uploading',
    'b success',
    'c uploading',
    'd uploading',
    'e preview',
    'f preview',
  ]);
});

test('a removed file gives its place to the next, once', async () => {
  const { upload, started, aborted, end } = fakeUploader();
  const queue = createUploadQueue(upload, 1);
  queue.addFiles(files('abc'));
  queue.remove('a');
  expect(aborted).toEqual(['a']);
  await end('a', 'fail', 'AbortError');
  expect(started).toEqual(['a', 'b']);
  expect(statusesOf(queue)).toEqual(['b uploading', 'c preview']);
});

test('a cleared queue starts afresh, and one that was closed takes nothing', async () => {
  const { upload, started, aborted, end } = fakeUploader();
  const queue = createUploadQueue(upload);
  queue.addFiles(files('abc'));
  queue.clear();
  expect(aborted).toEqual(['a', 'b', 'c']);
  queue.addFiles(files('defg'));
  await end('a', 'store');
  expect(started).toEqual([...'abcdef']);

  queue.close();
  queue.addFiles(files('h'));
  expect(queue.getItems()).toEqual([]);
});

test.each(['Error', 'AbortError'])('a failed upload (%s) waits to be tried again', async (name) => {
  const { upload, started, end } = fakeUploader();
  const queue = createUploadQueue(upload, 1);
  queue.addFiles(files('ab'));
  queue.retry('a');
  await end('a', 'fail', name);
  await end('b', 'store');
  expect(statusesOf(queue)).toEqual(['a error', 'b success']);
  expect(hasUnfinishedUploads(queue.getItems())).toBe(true);

  queue.retry('a');
  await end('a', 'store');
  expect(started).toEqual(['a', 'b', 'a']);
  expect(hasUnfinishedUploads(queue.getItems())).toBe(false);
});

test('a file that cannot be read fails without holding up the others', () => {
  const { upload, started } = fakeUploader();
  const queue = createUploadQueue(upload, 1);
  queue.addFiles([{ id: 'x', name: 'x.pdf' }, file('a')]);
  expect(statusesOf(queue)).toEqual(['x error', 'a uploading']);
  expect(started).toEqual(['a']);
});
