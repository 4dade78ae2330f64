import { signInByCode, test } from './fixtures';

test('a student signs in with a phone code; the next start needs no connection to show the inbox', async ({
  phone,
  backend,
}) => {
  phone.open();
  await signInByCode(phone, backend, '501 234 56 01');
  await phone.see('Devredeki Akım Sorusu');

  phone.leave();
  await backend.post('/__dev/rules', { path: '/api/vyo/*', lost: true });
  phone.open();
  await phone.see('Devredeki Akım Sorusu');
});
