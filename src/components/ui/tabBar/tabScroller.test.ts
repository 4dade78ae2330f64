import { createTabScroller } from './tabScroller';

/** Five tabs of 100 in a viewport of 250. */
function laidOut() {
  const scroller = createTabScroller();
  scroller.measureViewport(250);
  scroller.measureContent(500);
  for (const [index, tab] of ['a', 'b', 'c', 'd', 'e'].entries()) {
    scroller.measureTab(tab, { x: index * 100, width: 100 });
  }
  return scroller;
}

test('a tab beyond an edge ends 16 inside it, as far as the row goes', () => {
  const scroller = laidOut();
  expect(scroller.reveal('b')).toBeUndefined();
  expect(scroller.reveal('c')).toBe(66);
  expect(scroller.reveal('e')).toBe(250);
  expect(scroller.reveal('c')).toBe(184);
  expect(scroller.reveal('a')).toBe(0);
});

test('a tab chosen before the layout is known is revealed once it is', () => {
  const scroller = createTabScroller();
  expect(scroller.reveal('e')).toBeUndefined();
  expect(scroller.measureViewport(250)).toBeUndefined();
  expect(scroller.measureTab('e', { x: 400, width: 100 })).toBeUndefined();
  expect(scroller.measureContent(500)).toBe(250);
  expect(scroller.measureContent(500)).toBeUndefined();
});

test('tabs that fit never scroll', () => {
  const scroller = createTabScroller();
  scroller.measureViewport(250);
  scroller.measureContent(250);
  scroller.measureTab('a', { x: 200, width: 50 });
  expect(scroller.reveal('a')).toBeUndefined();
});
