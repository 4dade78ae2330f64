import { activeFreeze, useParentInviteStore } from './parentInviteStore';

const store = useParentInviteStore.getState;
const phone = (digits: string) => ({ digits, display: digits, isValid: true });

it('a freeze and an error belong to one number', () => {
  store().setPhone(phone('5012345678'));
  store().setSendFrozen(Date.now() + 60_000);
  store().setPhone({ ...phone('5012345678'), display: '501 234 56 78' });
  expect(activeFreeze()?.digits).toBe('5012345678');
  store().setPhone(phone('501234567'));
  store().setPhone(phone('5012345678'));
  expect(activeFreeze()).toBeNull();
});

it('a new code has to be verified again, and a new invitation starts empty', () => {
  store().setVerifiedAt(1);
  store().setPending({ phoneNumber: '+905012345678', display: '', name: 'Ayşe Yılmaz' }, 2);
  expect(store()).toMatchObject({ verifiedAt: null, resendAvailableAt: 2 });
  const { draftKey } = store();
  store().begin();
  expect(store()).toMatchObject({ pending: null, startedAt: expect.any(Number) });
  expect(store().draftKey).not.toBe(draftKey);
});
