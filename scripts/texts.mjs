import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';

// Builds the locale tables and the type of their keys from the texts, one file per namespace.
// With --check it writes nothing and fails when the committed tables differ from their texts.

const folder = fileURLToPath(new URL('../src/localization/', import.meta.url));
const note = 'Built from src/localization/texts by "npm run texts". Change the texts there.';
const languages = ['en', 'tr'];
const variations = ['en_uk', 'en_ae'];
/** Texts that are empty on purpose, by locale. */
const silent = new Set(['en_uk auth.otp.verifyingTitle']);

const problems = [];

function readTexts() {
  const texts = new Map();
  for (const file of readdirSync(`${folder}texts`)) {
    const namespace = file.replace(/\.json$/, '');
    const entries = JSON.parse(readFileSync(`${folder}texts/${file}`, 'utf8'));
    for (const [key, text] of Object.entries(entries)) {
      texts.set(namespace === 'server' ? key : `${namespace}.${key}`, text);
    }
  }
  return new Map([...texts].sort(([a], [b]) => (a < b ? -1 : 1)));
}

const placeholders = (text) => (text.match(/(?:\{\{|%\{(?!\{)).*?\}\}?/g) ?? []).sort().join(' ');

function checkText(key, text) {
  for (const language of languages) {
    if (typeof text[language] !== 'string') problems.push(`${key}: no text for "${language}"`);
  }
  for (const [locale, value] of Object.entries(text)) {
    if (!languages.includes(locale) && !variations.includes(locale)) {
      problems.push(`${key}: unknown locale "${locale}"`);
    } else if (value.trim() === '') {
      if (!silent.has(`${locale} ${key}`)) problems.push(`${key}: empty in "${locale}"`);
    } else if (placeholders(value) !== placeholders(text.en ?? '')) {
      problems.push(`${key}: placeholders in "${locale}" differ from "en"`);
    }
  }
}

/** Turkish nouns keep their singular after a number, so both forms of a pair read alike. */
function checkPlurals(texts) {
  for (const [key, text] of texts) {
    const [, base, form] = key.match(/^(.+)_(one|other)$/) ?? [];
    if (!base) continue;
    const pair = texts.get(`${base}_${form === 'one' ? 'other' : 'one'}`);
    if (!pair) problems.push(`${key}: its plural pair is missing`);
    else if (form === 'one' && pair.tr !== text.tr) problems.push(`${key}: Turkish pair differs`);
  }
}

function table(texts, read) {
  const entries = [...texts].map(([key, text]) => [key, read(text)]);
  return Object.fromEntries([
    ['__generated', note],
    ...entries.filter(([, text]) => text !== undefined),
  ]);
}

function build(texts) {
  const difference = (locale) => (text) => (text[locale] === text.en ? undefined : text[locale]);
  const tables = {
    en_us: table(texts, (text) => text.en),
    tr_tr: table(texts, (text) => text.tr),
    en_uk: table(texts, difference('en_uk')),
    en_ae: table(texts, difference('en_ae')),
    en_tr: table(texts, () => undefined),
  };
  const files = Object.entries(tables).map(([locale, entries]) => [
    `${locale}.json`,
    `${JSON.stringify(entries, null, 2)}\n`,
  ]);
  const keys = [...texts.keys()].map((key) => `  | 'v3.${key}'`).join('\n');
  return [...files, ['translationKey.ts', `// ${note}\nexport type TranslationKey =\n${keys};\n`]];
}

function readBuilt(file) {
  try {
    return readFileSync(`${folder}tables/${file}`, 'utf8');
  } catch {
    return undefined;
  }
}

const texts = readTexts();
for (const [key, text] of texts) checkText(key, text);
checkPlurals(texts);

if (problems.length === 0) {
  const changed = build(texts).filter(([file, content]) => readBuilt(file) !== content);
  if (process.argv.includes('--check')) {
    for (const [file] of changed) problems.push(`tables/${file} is out of date: npm run texts`);
  } else {
    mkdirSync(`${folder}tables`, { recursive: true });
    for (const [file, content] of changed) writeFileSync(`${folder}tables/${file}`, content);
    console.log(`${texts.size} texts, ${changed.length} files changed`);
  }
}

for (const problem of problems) console.error(problem);
process.exitCode = problems.length === 0 ? 0 : 1;
