import { i18n } from '@/localization';
import type { ChatMessage } from './chatMessage';
import {
  findFailedCommitsForPrompt,
  serializeAnswerForCommit,
  suppressAnsweredChoicePrompt,
} from './choiceAnswers';
import { DEFAULT_COMPOSER } from './conversationComponent';
import { classifyChoiceCommit, resolveChoiceDisplay } from './qandaFeedback';

const step = {
  question: 'How?',
  questionKey: 'q',
  options: [
    { value: 'a', label: 'A', labelKey: 'key.a' },
    { value: 'b', label: 'B', labelKey: 'key.b' },
  ],
};

test.each([
  [
    { selected: ['b'], custom: '  ' },
    { answer: 'B', answer_key: 'key.b' },
  ],
  [{ selected: ['b'], custom: ' mine ' }, { answer: 'B, mine' }],
  [{ selected: ['b', 'a', 'gone'] }, { answer: 'B, A' }],
  [{ selected: ['a'], skipped: true }, { answer: '' }],
])('%j is sent as %j', (answer, expected) => {
  expect(serializeAnswerForCommit({ question: '', ...answer }, step)).toEqual({
    question: 'How?',
    question_key: 'q',
    ...expected,
  });
});

test('a prompt that the newest message answers is not asked again, but after a failure it is', () => {
  const prompt = {
    type: 'composer',
    subtype: 'choice_prompter',
    params: { root: { question_key: 'q' } },
  };
  const choices = [{ question: 'How?', answer: 'A', question_key: 'q' }];
  const answered: ChatMessage = {
    id: '1',
    conversationId: 'c',
    role: 'user',
    content: 'A',
    choices,
  };
  const thread = (message: ChatMessage) => ({ pages: [{ messages: [message], nextCursor: null }] });
  expect(suppressAnsweredChoicePrompt([prompt], thread(answered))).toEqual([DEFAULT_COMPOSER]);

  const retryContext = {
    conversationUuid: 'c',
    messageUuid: '1',
    text: '',
    attachments: [],
    choices,
  };
  const failed: ChatMessage = { ...answered, sendStatus: 'failed', retryContext };
  const components = [prompt];
  expect(suppressAnsweredChoicePrompt(components, thread(failed))).toBe(components);
  expect(findFailedCommitsForPrompt(prompt, [answered, failed])).toEqual(['1']);
});

test.each([
  [['feedback.likedLabel', 'feedback.sendThanksLabel'], 'answerFeedback'],
  [['feedback.newExpertLabel'], 'answerAction'],
  [['feedback.likedLabel', 'postSessionFeedback.likedLabel'], 'followUpFeedback'],
  [['feedback.unknown'], undefined],
])('%j counts as %s', (keys, kind) => {
  const choices = keys.map((key) => ({
    question: '',
    answer: '',
    question_key: `chat.qanda.${key.split('.')[0]}.prompt`,
    answer_key: `chat.qanda.${key}`,
  }));
  expect(classifyChoiceCommit(choices)?.kind).toBe(kind);
});

test('an opinion is shown in the student’s language', () => {
  const choice = { question: 'chat.qanda.feedback.step1Prompt', answer: 'liked' };
  const shown = resolveChoiceDisplay(i18n.t, choice);
  expect(shown).toMatchObject({ answer: 'Liked it', icon: '👍' });
  expect(shown.question).not.toBe(choice.question);
});
