const EMOJI = new RegExp(
  [
    '[\\u{1F000}-\\u{1FAFF}', // pictographs, flag letters, skin tones
    '\\u{2600}-\\u{27BF}\\u{2300}-\\u{23FF}\\u{2B00}-\\u{2BFF}', // symbols
    '\\u{E0020}-\\u{E007F}', // tags of subdivision flags
    '\\u{200D}\\u{FE0F}\\u{20E3}]', // joiner, emoji style, keycap
  ].join(''),
  'gu',
);

/** A text as a screen reader should say it. */
export const withoutEmoji = (text: string): string =>
  text
    .replace(EMOJI, '')
    .replace(/\s{2,}/g, ' ')
    .trim();
