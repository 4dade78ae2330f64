import { ApiError, apiErrorKey } from '@/api/ApiError';
import type { TranslationKey } from '@/localization';
import { isNetworkError } from '@/utils/requestFailure';

const READER_CODES = [
  'paper_boundary_not_found',
  'marker_detection_failed',
  'multiple_bubbles_detected',
  'all_answers_empty',
  'general',
] as const;
/** Why a photographed answer sheet could not be read. */
export type ReaderCode = (typeof READER_CODES)[number];

const KINDS_BY_STATUS = {
  400: 'validation',
  401: 'unauthorized',
  403: 'forbidden',
  404: 'not_found',
} as const;

const REFUSALS = {
  not_ready: {
    title: 'v3.mockTestClub.refusal.notReady.title',
    description: 'v3.mockTestClub.refusal.notReady.description',
  },
  method_not_enabled: {
    title: 'v3.mockTestClub.refusal.methodNotEnabled.title',
    description: 'v3.mockTestClub.refusal.methodNotEnabled.description',
  },
  not_found: {
    title: 'v3.mockTestClub.refusal.notFound.title',
    description: 'v3.mockTestClub.refusal.notFound.description',
  },
} satisfies Record<string, { title: TranslationKey; description: TranslationKey }>;

/** The server will not let the student go on with this mock test at all. */
export type MockTestRefusal = keyof typeof REFUSALS;
type MockTestRefusalCopy = (typeof REFUSALS)[MockTestRefusal];

type ReaderFailure = `read:${ReaderCode}`;

export type MockTestErrorKind =
  | 'network'
  | MockTestRefusal
  | ReaderFailure
  | (typeof KINDS_BY_STATUS)[keyof typeof KINDS_BY_STATUS]
  | 'unknown';

const READER_PREFIX = 'optical_form_reader_';

function readerFailure(code: string): ReaderFailure {
  return `read:${READER_CODES.find((known) => known === code) ?? 'general'}`;
}

const isKnownStatus = (status: number): status is keyof typeof KINDS_BY_STATUS =>
  status in KINDS_BY_STATUS;

/** What a failed request about a mock test means. */
export function mockTestErrorOf(error: unknown): MockTestErrorKind {
  if (isNetworkError(error)) return 'network';
  if (!(error instanceof ApiError)) return 'unknown';
  const key = apiErrorKey(error);
  if (key === 'mock_test_method_not_enabled') return 'method_not_enabled';
  if (key === 'mock_test_not_ready') return 'not_ready';
  if (key?.startsWith(READER_PREFIX)) return readerFailure(key.slice(READER_PREFIX.length));
  return isKnownStatus(error.status) ? KINDS_BY_STATUS[error.status] : 'unknown';
}

export const isRefusal = (kind: MockTestErrorKind): kind is MockTestRefusal => kind in REFUSALS;

export const refusalCopyOf = (refusal: MockTestRefusal): MockTestRefusalCopy => REFUSALS[refusal];
