import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { readAnswer, readAs } from '@/utils/shape';
import {
  type MockTestAnalysis,
  type MockTestQuestionResults,
  type MockTestResult,
  type MockTestSheet,
  type MockTestSubmitBody,
  type MockTestSubmitResponse,
  mockTestAnalysis,
  mockTestQuestionResults,
  mockTestResult,
  mockTestSheet,
  mockTestSubmitResponse,
  type OpticalReadResponse,
  opticalReadResponse,
} from './types';

export const MOCK_TESTS_URL = `${API_BASE_URL}/learning/api/v2/learner/mocktests`;

/** Reading a photo takes the server its time. */
const READ_TIMEOUT_MS = 60_000;

export async function fetchMockTestSheet(metaId: number): Promise<MockTestSheet> {
  return readAs(mockTestSheet, await apiGet(`${MOCK_TESTS_URL}/${metaId}/sheet/`));
}

export async function submitMockTest(
  metaId: number,
  body: MockTestSubmitBody,
): Promise<MockTestSubmitResponse> {
  const answer = await apiPost(`${MOCK_TESTS_URL}/${metaId}/submit/`, body);
  const { result } = readAnswer(mockTestSubmitResponse, answer);
  return { result: result ?? { state: '' } };
}

/** @param opticalFile the photo as a data address */
export async function readOpticalForm(
  metaId: number,
  opticalFile: string,
): Promise<OpticalReadResponse> {
  const answer = await apiPost(
    `${MOCK_TESTS_URL}/${metaId}/read/`,
    { optical_file: opticalFile },
    undefined,
    // Shared calls are told apart by their whole body, and this one is megabytes long.
    { timeoutMs: READ_TIMEOUT_MS, share: false },
  );
  return readAs(opticalReadResponse, answer);
}

export async function fetchMockTestResult(metaId: number): Promise<MockTestResult> {
  return readAs(mockTestResult, await apiGet(`${MOCK_TESTS_URL}/${metaId}/result/`));
}

export async function fetchMockTestAnalysis(metaId: number): Promise<MockTestAnalysis> {
  return readAs(mockTestAnalysis, await apiGet(`${MOCK_TESTS_URL}/${metaId}/analysis/`));
}

export async function fetchMockTestQuestionResults(
  metaId: number,
): Promise<MockTestQuestionResults> {
  const answer = await apiGet(`${MOCK_TESTS_URL}/${metaId}/questions/results/`);
  return readAs(mockTestQuestionResults, answer);
}
