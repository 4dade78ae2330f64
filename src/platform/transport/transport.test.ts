import { sendForm, transport } from '.';

class FakeUpload {
  upload = {};
  withCredentials = true;
  onload?: () => void;
  open() {}
  send() {
    uploads.push(this);
    this.onload?.();
  }
}
const uploads: FakeUpload[] = [];

test('no request takes part in the cookies of the pages that the app shows', async () => {
  const sent = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response());
  await transport('https://api.test/');
  expect(sent.mock.calls[0]?.[1]?.credentials).toBe('omit');

  globalThis.XMLHttpRequest = FakeUpload as unknown as typeof XMLHttpRequest;
  const file = { uri: 'file:///1.jpg', name: '1.jpg', type: 'image/jpeg' };
  await sendForm({ url: 'https://api.test/', headers: {}, fields: {}, file }).response;
  expect(uploads[0]?.withCredentials).toBe(false);
});
