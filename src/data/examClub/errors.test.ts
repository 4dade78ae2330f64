import { ApiError } from '@/api/ApiError';
import { mockTestErrorOf } from './errors';

const refused = (status: number, error_key?: unknown) =>
  new ApiError(status, '', error_key === undefined ? 'no JSON' : JSON.stringify({ error_key }));

test.each([
  [refused(400), 'validation'],
  [refused(400, ''), 'validation'],
  [refused(400, 'mock_test_method_not_enabled'), 'method_not_enabled'],
  [refused(400, 'mock_test_not_ready'), 'not_ready'],
  [refused(400, 'optical_form_reader_all_answers_empty'), 'read:all_answers_empty'],
  [refused(400, 'optical_form_reader_out_of_ink'), 'read:general'],
  [refused(404), 'not_found'],
  [refused(408, 'mock_test_not_ready'), 'network'],
  [refused(503), 'unknown'],
  [new TypeError('Network request failed'), 'network'],
  [new TypeError('undefined is not a function'), 'unknown'],
])('%#: %s', (error, kind) => expect(mockTestErrorOf(error)).toBe(kind));
