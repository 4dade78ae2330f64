import { COMPOSER_LIMITS, validateFiles } from './limits';

const MB = 1024 * 1024;
const limits = {
  maxFileSize: COMPOSER_LIMITS.MAX_FILE_SIZE,
  maxTotalSize: COMPOSER_LIMITS.MAX_TOTAL_SIZE,
  maxFiles: COMPOSER_LIMITS.MAX_FILES,
};
const pdf = (size = 0) => ({ mediaType: 'application/pdf', size });
const codes = (files: object[], existing: object[] = [], options = {}) => {
  const { accepted, rejections } = validateFiles(files, existing, { ...limits, ...options });
  expect(accepted).toHaveLength(files.length - rejections.length);
  return rejections.map(({ file, code }) => [files.indexOf(file), code]);
};

test.each([
  [
    'a file too large leaves its room to others',
    [pdf(9 * MB), pdf(3 * MB), pdf(3 * MB)],
    [[0, 'file_too_large']],
  ],
  [
    'sizes add up, to the byte',
    [pdf(8 * MB), pdf(8 * MB), pdf(4 * MB), pdf(1)],
    [[3, 'total_too_large']],
  ],
  [
    'the eleventh is one too many',
    Array.from({ length: 11 }, () => pdf()),
    [[10, 'too_many_files']],
  ],
  [
    'type comes first',
    [{ size: 9 * MB }, { mediaType: 'image/heic' }],
    [
      [0, 'unsupported_format'],
      [1, 'unsupported_format'],
    ],
  ],
])('%s', (_name, files, refused) => {
  expect(codes(files)).toEqual(refused);
});

test('what the message holds counts, and a list of allowed types replaces the usual one', () => {
  expect(codes([pdf(), pdf()], Array(9).fill(pdf()))).toEqual([[1, 'too_many_files']]);
  expect(codes([pdf(5 * MB)], [pdf(16 * MB)])).toEqual([[0, 'total_too_large']]);
  const word = { mediaType: 'application/msword' };
  expect(codes([word, pdf()], [], { allowedMimeTypes: ['application/msword'] })).toEqual([
    [1, 'unsupported_format'],
  ]);
});
