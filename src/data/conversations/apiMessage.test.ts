import { transformApiMessage } from './apiMessage';
import type { ChatMessage } from './chatMessage';

const transform = (fields: object) =>
  transformApiMessage({ uuid: 'm', conversation_uuid: 'c', sender: 'vyo', ...fields });

const file = (type: 'image' | 'attachment', url: string, fields: object = {}) => ({
  type,
  [type]: url,
  ...fields,
});
const text = (value: string, fields: object = {}) => ({ type: 'text', text: value, ...fields });

test.each<[string, object, Partial<ChatMessage>]>([
  [
    'texts in their order',
    { contents: [text('two', { order: 2 }), text('one', { order: 1 })] },
    { role: 'assistant', content: 'one\ntwo' },
  ],
  [
    'a notice instead of an empty text',
    { contents: [text('', { description_key: 'k' })] },
    { content: '', descriptionKey: 'k' },
  ],
  [
    'names and types of files from their addresses',
    {
      contents: [
        file('image', 'https://x/1/photo%20a?token=1'),
        file('attachment', 'https://x/1/Notes.PDF?token=1'),
        file('attachment', 'https://x/100%.zip', { file_name: ' ' }),
      ],
    },
    {
      images: ['https://x/1/photo%20a?token=1'],
      attachments: [
        { url: 'https://x/1/photo%20a?token=1', name: 'photo a', mediaType: 'image/jpeg' },
        { url: 'https://x/1/Notes.PDF?token=1', name: 'Notes.PDF', mediaType: 'application/pdf' },
        { url: 'https://x/100%.zip', name: '100%.zip' },
      ],
    },
  ],
  [
    'answers of a prompt',
    {
      sender: 'student',
      contents: [
        { type: 'choices', params: { choices: [{ question: 'Q', answer: 'A' }, { answer: '' }] } },
      ],
    },
    { role: 'user', content: 'A', choices: [{ question: 'Q', answer: 'A' }, expect.anything()] },
  ],
  [
    'a system notice with values that no translation option can hide behind',
    {
      sender: 'system',
      contents: [text('', { title_key: 't', params: { name: 'Ada', n: 2, count: 3, x: {} } })],
    },
    { role: 'system', titleKey: 't', keyParams: { name: 'Ada', n: 2 } },
  ],
  [
    'the end of a session, and nothing else',
    {
      message_metadata: { kind: 'end' },
      contents: [text('Bye'), { type: 'session_separator', params: {} }],
    },
    { role: 'separator', separatorKind: 'end', content: '' },
  ],
  [
    "the student's rating of it, also with numbers as text",
    { feedback: { id: '4', type: '1' } },
    { feedback: { id: 4, type: 1, created_at: '' } },
  ],
  [
    'nothing of what makes no sense',
    {
      sender: 7,
      contents: [null, 'x', { type: 'text', text: 3 }, { type: 'widget' }],
      feedback: 1,
    },
    { role: 'assistant', content: '', feedback: null },
  ],
])('a message gives %s', (_, fields, expected) => {
  const message = transform(fields);
  expect(message).toMatchObject({ id: 'm', conversationId: 'c', ...expected });
});

test.each([null, 'text', [], {}, { uuid: 1 }])('%j is no message', (value) => {
  expect(transformApiMessage(value)).toBeNull();
});
