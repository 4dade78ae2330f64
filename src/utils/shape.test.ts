import {
  listOf,
  numberOr,
  numberOrNull,
  numeric,
  readAs,
  requiredListOf,
  requiredNumber,
  resultsOf,
  shape,
  wholeNumberOr,
} from './shape';

const entry = shape({ id: requiredNumber() });

test('a server may write a number as text', () => {
  const entries = [
    { id: 7 },
    { id: '42' },
    { id: '-1.5' },
    { id: '' },
    { id: ' 7' },
    { id: '0x1' },
  ];
  expect(readAs(listOf(entry), entries).map(({ id }) => id)).toEqual([7, 42, -1.5]);
});

test('a record can do without a number, but not have another read into it', () => {
  const fields = shape({
    net: numberOr(0),
    rank: numberOrNull,
    size: numeric,
    options: wholeNumberOr(5, 1, 5),
  });
  const read = (value: unknown) =>
    Object.values(readAs(fields, { net: value, rank: value, size: value, options: value }));
  expect(read('4')).toEqual([4, 4, 4, 4]);
  expect(read('37.75')).toEqual([37.75, 37.75, 37.75, 5]);
  for (const nonsense of ['', ' ', 'abc', '1,5', 'Infinity', null, true]) {
    expect([nonsense, ...read(nonsense)]).toEqual([nonsense, 0, null, undefined, 5]);
  }
});

test.each([
  ['some entries that make sense', [{ id: 1 }, 'x', {}], { required: 1, results: 1, other: 1 }],
  ['no entries', [], { required: 0, results: 0, other: 0 }],
  ['entries of which none makes sense', [{}], { required: null, results: null, other: 0 }],
  ['what is no list', 'x', { required: null, results: null, other: 0 }],
  ['nothing', undefined, { required: null, results: 0, other: 0 }],
])('a list with %s', (_, value, expected) => {
  const count = (schema: Parameters<typeof readAs>[0]) => {
    try {
      return (readAs(schema, value) as unknown[]).length;
    } catch {
      return null;
    }
  };
  expect({
    required: count(requiredListOf(entry)),
    results: count(resultsOf(entry)),
    other: count(listOf(entry)),
  }).toEqual(expected);
});
