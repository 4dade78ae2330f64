import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import { readAs, requiredListOf } from '@/utils/shape';
import { MOCK_TESTS_URL } from './service';
import {
  type ClubProfile,
  type CompletedMockTest,
  clubProfile,
  completedMockTest,
  type ExamGroup,
  examGroup,
  type MockTestMeta,
  mockTestMeta,
  type PrintedSet,
  printedSet,
  type SchoolExamPage,
  schoolExamPage,
} from './types';

export const RECENTLY_COMPLETED_LIMIT = 5;
export const SCHOOL_EXAMS_CARD_ROWS = 5;

export async function fetchClubProfile(): Promise<ClubProfile> {
  return readAs(clubProfile, await apiGet(`${API_BASE_URL}/v4/students/me/`));
}

/** Tells the server that the student's printed set has come. */
export async function completeShipment(studentPackageId: number): Promise<void> {
  const url = `${API_BASE_URL}/packages/student-packages/${studentPackageId}/complete-shipment/`;
  await apiPost(url, { is_shipment_arrived: true });
}

export async function fetchMockTestSets(): Promise<PrintedSet[]> {
  return readAs(requiredListOf(printedSet), await apiGet(`${MOCK_TESTS_URL}/sets/`));
}

async function fetchMetas(path: string): Promise<MockTestMeta[]> {
  return readAs(requiredListOf(mockTestMeta), await apiGet(`${MOCK_TESTS_URL}${path}/groups/`));
}

export const fetchSetMetas = (setId: number) => fetchMetas(`/sets/${setId}`);

export const fetchExamGroupMetas = (examGroupId: number) => fetchMetas(`/exams/${examGroupId}`);

export const fetchBranchGroupMetas = (examGroupId: number, branchId: number) =>
  fetchMetas(`/exams/${examGroupId}/${branchId}`);

export async function fetchExamGroups(): Promise<ExamGroup[]> {
  return readAs(requiredListOf(examGroup), await apiGet(`${MOCK_TESTS_URL}/exams/`));
}

export async function fetchRecentlyCompleted(
  limit = RECENTLY_COMPLETED_LIMIT,
): Promise<CompletedMockTest[]> {
  const answer = await apiGet(`${MOCK_TESTS_URL}/completed/?limit=${limit}`);
  return readAs(requiredListOf(completedMockTest), answer);
}

export async function fetchSchoolExams(page: number): Promise<SchoolExamPage> {
  return readAs(schoolExamPage, await apiGet(`${MOCK_TESTS_URL}/school-exams/?page=${page}`));
}
