import { signIn, test } from './fixtures';

const UNREAD = 'Hız-Zaman Grafiğinde Yol';
const UNREAD_MESSAGE = 'One-on-one session started';
const OTHER = 'Metan Kaç Gram Su Oluşturur?';
const INBOX = 'Ask a Tutor';

test('a conversation that is held shows itself and its menu', { tag: '@iphone' }, async ({
  phone,
  backend,
}) => {
  await signIn(phone, backend);
  phone.open();
  const glance = await phone.hold(UNREAD);
  await phone.see(UNREAD_MESSAGE);
  glance.close();
  await phone.keepSeeing('2 unread');

  await phone.press(OTHER);
  await phone.see('18 buldum doğru mu');
  await phone.press('chat.backButton');
  await phone.see(INBOX);

  const look = await phone.hold(UNREAD);
  await phone.see(UNREAD_MESSAGE);
  look.open();
  await phone.see('Go back');
  await phone.see(UNREAD_MESSAGE);
  await phone.press('chat.backButton');
  await phone.keepSeeing(INBOX);

  const menu = await phone.hold(OTHER);
  await menu.choose('Archive');
  await phone.see('Conversation archived');
});
