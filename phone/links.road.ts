import { expect, signIn, test } from './fixtures';

const CONVERSATION = 'tovrin://conversation/c05bc434-501d-591d-8bf3-48340e367ed0';
const TITLE = 'Eğik Düzlemde Kuvvet Çizimi';

test.beforeEach(({ phone, backend }) => signIn(phone, backend));

test('the end of a booking closes the booking, not what a link has opened over it', async ({
  phone,
}) => {
  phone.open({ link: 'tovrin://coaching/booking' });
  await phone.press('coaching.booking.nextWeek');
  await phone.press('coaching.booking.slot.17:30');
  await phone.press('coaching.booking.continue');
  await phone.press('coaching.booking.confirm.submit');
  await phone.see('OK');
  phone.follow(CONVERSATION);
  await phone.press('OK');
  await phone.keepSeeing(TITLE);
});

test('the result of a mock test waits beneath what a link has opened', async ({
  phone,
  backend,
}) => {
  const path = '/learning/api/v2/learner/mocktests/6302/submit/';
  await backend.post('/__dev/rules', { path, delayMs: 2000, times: 1 });
  phone.open({ link: 'tovrin://mock-test/6302/sheet' });
  await phone.press('mockTest.sheet.choice.5.B');
  await phone.press('mockTest.sheet.submit');
  await phone.press('Send');
  phone.follow(CONVERSATION);
  await phone.see(TITLE);
  const answers = async () => {
    const requests = await (await fetch(`${backend.origin}/__dev/requests`)).json();
    return requests.filter((request: { path: string }) => request.path === path);
  };
  await expect.poll(answers, { timeout: 60_000 }).toMatchObject([{ status: 200 }]);
  await phone.keepSeeing(TITLE);
});
