import {
  clampPage,
  emptyLightbox,
  type LightboxAction,
  type LightboxState,
  reduceLightbox,
} from './lightboxState';

const open = (startIndex: number, urlsKey = 'a|b|c'): LightboxAction => ({
  type: 'request',
  urlsKey,
  request: `${startIndex}|${urlsKey}`,
  startIndex,
});
const close: LightboxAction = { type: 'request', urlsKey: 'a|b|c', request: null, startIndex: 0 };
const layout = (width: number): LightboxAction => ({
  type: 'layout',
  viewport: { width, height: 800 },
});
const after = (...actions: LightboxAction[]): LightboxState =>
  actions.reduce(reduceLightbox, emptyLightbox);

test.each([
  [7, 3, 2],
  [-1, 3, 0],
  [4, 0, 0],
])('page %p of %p opens as %p', (index, count, opened) => {
  expect(clampPage(index, count)).toBe(opened);
});

test('a page stays turned until another one shows', () => {
  const turned = [open(0), { type: 'rotate', degrees: -90 }] satisfies LightboxAction[];
  expect(after(...turned, close, open(0)).rotation).toBe(-90);
  expect(after(...turned, close, open(1)).rotation).toBe(0);
  expect(after(...turned, { type: 'turnTo', index: 2 }).rotation).toBe(0);
});

test('another width builds the pages anew, unzoomed, at the one that shows', () => {
  const turned = after(
    open(0),
    layout(400),
    { type: 'turnTo', index: 2 },
    { type: 'zoom', isZoomed: true },
    layout(800),
  );
  expect(turned).toMatchObject({ index: 2, startIndex: 2, isZoomed: false });
});

test('a closing leaves the pages alone, as they are still seen to go', () => {
  const seen = after(open(0), layout(400), { type: 'turnTo', index: 2 });
  const leaving = reduceLightbox(seen, close);
  expect([leaving.index, leaving.listBuild]).toEqual([2, seen.listBuild]);
  expect(reduceLightbox(leaving, open(0)).listBuild).not.toBe(seen.listBuild);
});

test('failures and retries outlive a closing, but not the images they belong to', () => {
  const failed = [open(0), { type: 'fail', index: 1 }] satisfies LightboxAction[];
  expect(after(...failed, close, open(0)).failedPages).toEqual(new Set([1]));
  const retried = after(...failed, { type: 'retry', index: 1 }, close, open(0));
  expect(retried.failedPages.size).toBe(0);
  expect(retried.retryCounts).toEqual(new Map([[1, 1]]));
  expect(after(...failed, open(0, 'd|e')).failedPages.size).toBe(0);
});
