import { apiGet } from '@/api/client';
import { useAuthStore } from '@/api/session/authStore';
import { fetchStudentReferral, ReferralUnavailableError } from './studentReferral';

jest.mock('@/api/client', () => ({ apiGet: jest.fn() }));

const record = { code: 'ELIF50', shareable_link: '', share_message: 'Join with ELIF50' };
const answer = (referral: unknown) => jest.mocked(apiGet).mockResolvedValue({ referral });
beforeEach(() => useAuthStore.setState({ refreshToken: 'refresh' }));

it.each([
  [' 50 ', '50'],
  ['50.00', '50.00'],
  [0, '0'],
  ['', null],
  ['abc', null],
  [null, null],
])('a reward of %j shows as %j', async (owner_discount_value, shown) => {
  answer({ ...record, campaign: { owner_discount_value } });
  await expect(fetchStudentReferral()).resolves.toEqual({
    code: 'ELIF50',
    shareableLink: null,
    shareMessage: 'Join with ELIF50',
    ownerDiscountValue: shown,
  });
});

it.each([null, { ...record, code: '' }, { ...record, share_message: null }])(
  'is no invitation without a code and a message (%#)',
  async (referral) => {
    answer(referral);
    await expect(fetchStudentReferral()).rejects.toThrow(ReferralUnavailableError);
  },
);

it('reads the older record for a session of the older kind', async () => {
  useAuthStore.setState({ refreshToken: null });
  const referral_code = {
    code: 'EMRE',
    referral_share_message: 'Join with EMRE',
    referral_campaign: { owner_discount_value: 25 },
  };
  jest.mocked(apiGet).mockResolvedValue({ referral_code });
  await expect(fetchStudentReferral()).resolves.toMatchObject({
    code: 'EMRE',
    ownerDiscountValue: '25',
  });
});
