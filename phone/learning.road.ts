import { signIn, test } from './fixtures';

test('a question of a test is answered', async ({ phone, backend }) => {
  await signIn(phone, backend);
  phone.open({ link: 'tovrin://learning/11/41/4105/test/410532' });
  await phone.see('2/3');
  await phone.press('Choice C');
  await phone.press('learning.test.submitAnswer');
  await phone.see('Your answer: C · Correct answer: B');
  await phone.press('Continue');
  await phone.see('3/3');
});
