import { signIn, test } from './fixtures';

test('Vyo answers a question word by word, and the next start knows the answer', async ({
  phone,
  backend,
}) => {
  await signIn(phone, backend);
  phone.open();
  await phone.press('Metan Kaç Gram Su Oluşturur?');
  await phone.type('chat.composer.input', 'Bir mol kaç tanedir?');
  await phone.press('chat.composer.sendButton');
  await phone.see('Mol, kimyanın "düzinesi"');
  await phone.see('AI is replying…');
  await phone.see('kaç moldür? (H: 1)');

  phone.open();
  await phone.press('Metan Kaç Gram Su Oluşturur?');
  await phone.see('kaç moldür? (H: 1)');
});
