import { type LibraryCollection, parseCollectionParam } from './collection';

test.each<[string | string[] | undefined, LibraryCollection | null]>([
  ['archive', { kind: 'archive' }],
  ['favourites', { kind: 'favourites' }],
  ['42', { kind: 'folder', id: 42 }],
  ['999999999999999', { kind: 'folder', id: 999_999_999_999_999 }],
  [['7', '8'], { kind: 'folder', id: 7 }],
  ['0', null],
  ['042', null],
  ['4.2', null],
  ['constructor', null],
  ['1000000000000000', null],
  [undefined, null],
])('the address %j leads to %j', (param, collection) => {
  expect(parseCollectionParam(param)).toEqual(collection);
});
