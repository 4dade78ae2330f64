import { json, startFakeServer } from '@/api/testing/fakeServer';
import { fetchCountryEducation } from './configService';

test('a level without a list of exams is not one with an empty list', async () => {
  const level = (id: number, more = {}) => ({ id, name: 'Lise', ...more });
  startFakeServer().on('/api/country/v1/TR', () =>
    json(200, {
      id: 1,
      education_template: {
        id: 2,
        levels: [level(1), level(2, { exams: null }), level(3, { exams: [] }), { id: 4 }],
      },
    }),
  );
  const { education_template } = await fetchCountryEducation('TR');
  expect(education_template?.levels.map(({ id, exams }) => [id, exams])).toEqual([
    [1, undefined],
    [2, undefined],
    [3, []],
  ]);
});
