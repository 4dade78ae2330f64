import { spawnSync } from 'node:child_process';
import { cpSync, mkdirSync, mkdtempSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { loadTable } from './tables';

const script = join(__dirname, '../../scripts/texts.mjs');

function run(path: string, ...args: string[]) {
  const { status, stderr } = spawnSync('node', [path, ...args], { encoding: 'utf8' });
  return { status, problems: stderr.split('\n').filter(Boolean) };
}

test('the tables match the texts they are built from', () => {
  expect(run(script, '--check')).toEqual({ status: 0, problems: [] });
});

test('every locale has every text, its own where it differs', () => {
  const keys = Object.keys(loadTable('en_us'));
  for (const locale of ['tr_tr', 'en_uk', 'en_ae', 'en_tr'] as const) {
    const table = loadTable(locale);
    expect(keys.filter((key) => table[key] === undefined)).toEqual([]);
  }
  expect(loadTable('en_ae')['folderCreate.namePlaceholder']).toContain('Maths');
  expect(loadTable('en_us')['folderCreate.namePlaceholder']).toContain('Math,');
});

test('mistakes in the texts are named before anything is written', () => {
  const project = mkdtempSync(join(tmpdir(), 'texts-'));
  try {
    mkdirSync(join(project, 'src/localization/texts'), { recursive: true });
    cpSync(script, join(project, 'scripts/texts.mjs'));
    const texts = {
      count_one: { en: '{{n}} page', tr: '{{n}} sayfa' },
      count_other: { en: '{{n}} pages', tr: '{{n}} sayfalar' },
      empty: { en: 'Text', tr: ' ' },
      lonely_one: { en: 'One', tr: 'Bir' },
      missing: { en: 'Text' },
      placeholder: { en: '{{n}}', tr: '%{n}' },
      strange: { en: 'Text', tr: 'Metin', de: 'Text' },
    };
    writeFileSync(join(project, 'src/localization/texts/x.json'), JSON.stringify(texts));
    expect(run(join(project, 'scripts/texts.mjs'))).toEqual({
      status: 1,
      problems: [
        'x.empty: empty in "tr"',
        'x.missing: no text for "tr"',
        'x.placeholder: placeholders in "tr" differ from "en"',
        'x.strange: unknown locale "de"',
        'x.count_one: Turkish pair differs',
        'x.lonely_one: its plural pair is missing',
      ],
    });
  } finally {
    rmSync(project, { recursive: true });
  }
});
