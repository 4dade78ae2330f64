import type { ExamBranch } from '@/data/examClub/types';
import type { TranslateFn } from '@/localization';

const PLAIN_LETTERS: Readonly<Record<string, string>> = {
  ç: 'c',
  ğ: 'g',
  ı: 'i',
  ö: 'o',
  ş: 's',
  ü: 'u',
};

/** The words of a Turkish name in plain small letters. */
function wordsOf(name: string): string[] {
  return name
    .replaceAll('İ', 'i')
    .toLowerCase()
    .replace(/[çğıöşü]/g, (letter) => PLAIN_LETTERS[letter] ?? letter)
    .split(/[^a-z]+/)
    .filter(Boolean);
}

/** Beginnings of words; the first rule whose words are all there counts. */
const RULES = [
  ['literatureSocial', /^(edebiyat|ed$)/, /^(sosyal|sos$)/],
  ['revolutionHistory', /^inkilap/],
  ['religion', /^din$/],
  ['english', /^ingilizce/],
  ['literature', /^edebiyat/],
  ['turkish', /^turkce/],
  ['social', /^sosyal/],
  ['mathematics', /^(matematik|geometri)/],
  ['science', /^fen$/],
] as const;

function subjectKeyOf(branchName: string) {
  const words = wordsOf(branchName);
  const rule = RULES.find(([, ...patterns]) =>
    patterns.every((pattern) => words.some((word) => pattern.test(word))),
  );
  return rule?.[0];
}

/** The subjects' short names; one that the app doesn't know, or that two would share, stays long. */
export function subjectSegmentLabels(t: TranslateFn, branches: readonly ExamBranch[]): string[] {
  const keys = branches.map(({ name }) => subjectKeyOf(name));
  return branches.map(({ name }, index) => {
    const key = keys[index];
    const isClear = key && keys.indexOf(key) === keys.lastIndexOf(key);
    return isClear ? t(`v3.mockTestClub.subject.${key}`) : name;
  });
}
