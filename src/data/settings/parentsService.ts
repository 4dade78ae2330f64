import type { InferOutput } from 'valibot';
import { apiGet, apiPost } from '@/api/client';
import { API_BASE_URL } from '@/api/config';
import {
  flag,
  idText,
  readAnswer,
  readAs,
  requiredIdText,
  requiredListOf,
  requiredText,
  shape,
  text,
  textOr,
} from '@/utils/shape';

const PARENTS = `${API_BASE_URL}/v5/students/parents/`;
const PARENTS_QUERY_KEY_ROOT = 'parents';

export const parentsKeys = {
  all: [PARENTS_QUERY_KEY_ROOT] as const,
  list: () => [PARENTS_QUERY_KEY_ROOT, 'list'] as const,
  sendOtp: [PARENTS_QUERY_KEY_ROOT, 'sendOtp'] as const,
  verifyOtp: [PARENTS_QUERY_KEY_ROOT, 'verifyOtp'] as const,
  create: [PARENTS_QUERY_KEY_ROOT, 'create'] as const,
};

const parentFields = {
  key: requiredIdText,
  first_name: textOr(''),
  last_name: textOr(''),
  phone_number: text,
  /** "linked" or "pending". */
  status: text,
};
const parentEntry = shape(parentFields);
export type ParentEntry = InferOutput<typeof parentEntry>;

export async function fetchParents(): Promise<ParentEntry[]> {
  return readAs(requiredListOf(parentEntry), await apiGet(PARENTS));
}

const sentCode = shape({
  /** The number as the server will verify it. */
  phone_number: requiredText(),
  /** In the server's time. */
  otp_expiry: textOr(''),
});

/** Has a one-time code sent to the parent's phone. */
export const sendParentOtp = async (body: { phone_number: string }) =>
  readAs(sentCode, await apiPost(`${PARENTS}otp/send/`, body));

export const verifyParentOtp = (body: { phone_number: string; otp: string }): Promise<unknown> =>
  apiPost(`${PARENTS}otp/verify/`, body);

export type ParentInvitation = { phone_number: string; first_name: string; last_name: string };

const createdParent = shape({ ...parentFields, key: idText, is_existing: flag });

/** The invitation is there whatever the answer says; an entry without a key is read with the list. */
export async function createParentInvitation(body: ParentInvitation) {
  const answer = await apiPost(PARENTS, body);
  const { is_existing, key, ...parent } = readAnswer(createdParent, answer);
  return {
    isExisting: is_existing === true,
    parent: key ? { key, ...parent } : null,
  };
}

/** Puts an entry in the place of the one with its key, or first. */
export function upsertByKey<Entry extends { key: string }>(
  list: readonly Entry[] | undefined,
  entry: Entry,
): Entry[] {
  const entries = list ?? [];
  return entries.some(({ key }) => key === entry.key)
    ? entries.map((old) => (old.key === entry.key ? entry : old))
    : [entry, ...entries];
}
