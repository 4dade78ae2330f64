import type { MockTestEntryMeta, MockTestMeta } from '@/data/examClub/types';
import { i18n, translateIn } from '@/localization';
import { entryActionsFor } from './offeredActions';
import { toSetList } from './setListEntries';
import { subjectSegmentLabels } from './subjectLabel';

const open: MockTestEntryMeta = {
  id: 1,
  enabledOptics: [1, 2],
  isSubjectTest: false,
  submitted: false,
  booklet: { url: 'https://tovrin.test/1.pdf', title: 'TYT' },
};

test.each<[string, Partial<MockTestEntryMeta>, boolean, string[]]>([
  ['both ways', {}, false, ['scan-answer-sheet', 'enter-answers', 'open-booklet']],
  ['answers that were begun', {}, true, ['scan-answer-sheet', 'continue-answers']],
  ['answers that were sent', { submitted: true }, true, ['see-result']],
  ['a photo of one subject', { isSubjectTest: true, enabledOptics: [1] }, false, ['open-booklet']],
  ['nothing', { enabledOptics: [], booklet: undefined }, false, []],
])('offers %s', (_, change, hasDraft, actions) => {
  expect(entryActionsFor({ ...open, ...change }, hasDraft)).toEqual(actions);
});

test('only a state that the list knows decides without the answer sheet', () => {
  const meta = (id: number, state: string): MockTestMeta => ({
    id,
    name: '',
    logo: '',
    state,
    booklets: [{ pdf: null }, { pdf: 'file:///x.pdf' }, { pdf: 'HTTPS://tovrin.test/x.pdf' }],
    enabled_optics: [],
  });
  const metas = [meta(1, 'Completed'), meta(2, 'In Progress'), meta(3, 'Waiting')];
  const { segments, entries } = toSetList([
    { id: 'empty', label: '', metas: [], isSubjectTest: false },
    { id: 'all', label: '', metas, isSubjectTest: false },
  ]);
  expect(segments.map(({ id }) => id)).toEqual(['all']);
  expect([...entries.values()]).toMatchObject([
    { submittedKnown: true, meta: { submitted: true } },
    { submittedKnown: true, meta: { submitted: false } },
    { submittedKnown: false, meta: { booklet: { url: 'HTTPS://tovrin.test/x.pdf' } } },
  ]);
});

test('subjects have short names as long as these tell them apart', () => {
  const labels = (...names: string[]) =>
    subjectSegmentLabels(
      translateIn(i18n.locale),
      names.map((name, id) => ({ id, name, progress: null })),
    );
  expect(
    labels(
      'MATEMATİK-Geometri',
      'Fen Bilimleri',
      'Türk Dili ve Edebiyatı-Sosyal Bilimler-1',
      'Türk Dili ve Edebiyatı',
      'İnkılap Tarihi',
      'Müzik',
    ),
  ).toEqual(['MAT', 'FEN', 'TDE', 'EDB', 'İNK', 'Müzik']);
  expect(labels('Sosyal Bilimler-1', 'Sosyal Bilimler-2')).toEqual([
    'Sosyal Bilimler-1',
    'Sosyal Bilimler-2',
  ]);
});
