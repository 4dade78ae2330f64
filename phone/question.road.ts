import { signIn, test } from './fixtures';

test('the first question to Vyo leads from its terms to the camera', async ({ phone, backend }) => {
  await signIn(phone, backend);
  await backend.post('/__dev/consent', { accepted: false });
  phone.open();
  await phone.press('chat.disclaimer.closeButton');
  await phone.press('inbox.askEntries.vyo');
  await phone.see('1 of 2');
  await phone.press('Continue');
  await phone.see('2 of 2');
  await phone.press('Continue');
  await phone.press('chat.disclaimer.checkbox');
  await phone.press('chat.disclaimer.acceptButton');
  await phone.see('Choose from gallery');
});
