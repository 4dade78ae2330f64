import { fallback, type InferOutput, number, string, union } from 'valibot';
import { apiGet } from '@/api/client';
import { API_BASE_URL, API_BASE_URL_V2 } from '@/api/config';
import { useAuthStore } from '@/api/session/authStore';
import { inner, readAs, shape, text } from '@/utils/shape';

export type StudentReferral = {
  code: string;
  shareableLink: string | null;
  /** The whole invitation, link and code included. */
  shareMessage: string;
  /** What the student earns, in lira. */
  ownerDiscountValue: string | null;
};

export const referralKeys = {
  all: ['student-referral'] as const,
  me: () => [...referralKeys.all, 'me'] as const,
};

/** The server knows no code for this student. */
export class ReferralUnavailableError extends Error {
  constructor() {
    super('Referral is unavailable');
    this.name = 'ReferralUnavailableError';
  }
}

const campaign = inner(shape({ owner_discount_value: fallback(union([string(), number()]), '') }));
const record = { code: text, shareable_link: text };

const currentAnswer = shape({
  referral: inner(shape({ ...record, share_message: text, campaign })),
});
const legacyAnswer = shape({
  referral_code: inner(
    shape({ ...record, referral_share_message: text, referral_campaign: campaign }),
  ),
});

type Campaign = InferOutput<typeof campaign>;

/** The amount as the server writes it, when it is one. */
function amountOf(of: Campaign | undefined): string | null {
  const amount = String(of?.owner_discount_value ?? '').trim();
  return amount !== '' && Number.isFinite(Number(amount)) ? amount : null;
}

function toReferral(
  found: { code?: string; shareable_link?: string } | null,
  shareMessage: string | undefined,
  of: Campaign | undefined,
): StudentReferral {
  if (!found?.code || !shareMessage) throw new ReferralUnavailableError();
  return {
    code: found.code,
    shareableLink: found.shareable_link || null,
    shareMessage,
    ownerDiscountValue: amountOf(of),
  };
}

/** The student's invitation code, read from the server generation that the session belongs to. */
export async function fetchStudentReferral(): Promise<StudentReferral> {
  if (useAuthStore.getState().refreshToken) {
    const answer = await apiGet(`${API_BASE_URL_V2}/api/student/v1/me`);
    const { referral } = readAs(currentAnswer, answer);
    return toReferral(referral, referral?.share_message, referral?.campaign);
  }
  const { referral_code: code } = readAs(
    legacyAnswer,
    await apiGet(`${API_BASE_URL}/v4/students/me/`),
  );
  return toReferral(code, code?.referral_share_message, code?.referral_campaign);
}
