/*
 * Picks a ready-made reply to a student's message from the content files. `to` counts the earlier
 * replies as the turn, and `find` tries a chosen option first, then photos, then typed text,
 * before the agent shapes the result. A dictated text replaces only the words, not the naming or
 * the next step. Recognised photos, dictated texts and the place in the quiz live in the closure,
 * so conversations served by one `createAnswers` call share them.
 */
import { plainLetters } from '../../letters';
import { readContent } from '../../record/content';
import type { ContentPart, Conversation, Message } from '../../record/conversations';
import { type Choice, choicesIn } from './preview';
import type { PromptName } from './prompts';

type Language = 'tr' | 'en';
type Texts = Record<Language, string>;

/** What follows an answer: a prompt, or something that the tutors do. */
export type Next = PromptName | 'search' | 'solve';

type Naming = Pick<Conversation, 'title' | 'emoji' | 'tags'> & Partial<Conversation>;

export type Reply = { text: string; naming?: Naming; next?: Next };

type Answer = Naming & { language: Language; text: string; next?: Next };
type Quiz = { text: Texts; correct: string; why: Texts };
type Question = Naming & {
  name: string;
  text: Texts;
  /** What the tutor's card shows in the end. */
  card: Record<string, unknown>;
};

type Content = {
  answers: (Answer & { keywords: string[] })[];
  general: Answer[];
  choices: Record<string, { text: Texts; next?: Next }>;
  guiding: Record<Language, string[]>;
};

const ENGLISH = /\b(the|is|are|what|how|why|you|my|me|can|please|help|hello|hi|thanks?|answer)\b/i;

/**
 * One Turkish letter settles it for Turkish, even beside English words. Without one, a single
 * listed word makes it English, and the rest counts as Turkish: `help me` gives en, `Limit nedir?`
 * gives tr.
 */
const languageOf = (text: string): Language =>
  !/[çğıöşü]/i.test(text) && ENGLISH.test(text) ? 'en' : 'tr';

const typedIn = ({ contents }: Message) =>
  contents.map(({ text }) => (typeof text === 'string' ? text : '')).join(' ');

const afterPhoto: Record<string, Next> = {
  vyo_qa: 'solutionFeedback',
  vyo_practice: 'practiceOffer',
};

/**
 * Without a subject the key is left out rather than set to undefined, so spreading the result over
 * an object can't blank a subject that is there.
 */
const namingOf = ({ title, emoji, tags, subject }: Naming): Naming => ({
  title,
  emoji,
  tags,
  ...(subject && { subject }),
});

/**
 * Wraps around: in a list of three, turn 4 gives index 1. The list must not be empty, because the
 * cast would hide the undefined that comes out.
 */
const inTurn = <T>(list: T[], turn: number) => list[turn % list.length] as T;

export type Answers = ReturnType<typeof createAnswers>;

/** Finds what Vyo and the tutors say to a message. */
export function createAnswers() {
  const { answers, general, choices, guiding } = readContent<Content>('answers.json');
  const questions = readContent<Question[]>('questions.json');
  const quizzes = readContent<Quiz[]>('quiz.json');
  const recognised = new Map<unknown, Question>();
  const dictated: string[] = [];
  let unknownPhotos = 0;
  // Counted up before use, so the first quiz question is the one at index 0.
  let asked = -1;

  /** By a photo's name; one that cannot be known is taken for the next question in turn. */
  const questionOfPhoto = ({ image, file_name }: ContentPart): Question => {
    // A photo keeps the question it was first given. Without the map, each new reading of an
    // unknown photo would count up and land on another question.
    const question =
      recognised.get(image) ??
      questions.find(({ name }) => String(file_name).startsWith(name)) ??
      inTurn(questions, unknownPhotos++);
    recognised.set(image, question);
    return question;
  };

  const questionsIn = ({ contents }: Message): Question[] =>
    contents.filter(({ type }) => type === 'image').map(questionOfPhoto);

  const withQuiz = (reply: Reply, language: Language): Reply => {
    if (reply.next !== 'quizAnswer') return reply;
    asked += 1;
    return { ...reply, text: `${reply.text}\n\n${inTurn(quizzes, asked).text[language]}` };
  };

  const toTyped = (text: string, turn: number): Reply => {
    // The space before the text and before each keyword lets a keyword match only where a word
    // begins: `art` is found in `artar` but not in `kart`.
    const words = ` ${plainLetters(text)}`;
    const language = languageOf(text);
    const found =
      answers.find(({ keywords }) =>
        keywords.some((keyword) => words.includes(` ${plainLetters(keyword)}`)),
      ) ??
      inTurn(
        general.filter((answer) => answer.language === language),
        turn,
      );
    const { text: answer, next } = found;
    // The quiz follows the language of the answer found, which a keyword may have picked in
    // another language than the message's.
    return withQuiz({ text: answer, naming: namingOf(found), next }, found.language);
  };

  const toQuizAnswer = (letter: string, language: Language): Reply => {
    // `asked` still points to the question put last, since only `withQuiz` moves it. A letter that
    // comes before any question is measured against the first.
    const { correct, why } = inTurn(quizzes, Math.max(asked, 0));
    const isRight = letter === correct;
    const verdict = {
      tr: isRight ? '**Doğru!** 👏' : `Az kaldı, doğru cevap **${correct}**.`,
      en: isRight ? '**Correct!** 👏' : `Nearly, the correct answer is **${correct}**.`,
    };
    return { text: `${verdict[language]} ${why[language]}`, next: 'quizNext' };
  };

  /** Some choices have an answer of their own; others only say what the student would write. */
  const toKnownChoice = (answered: Choice[], language: Language): Reply | undefined => {
    const last = answered.at(-1);
    if (last?.question_key === 'chat.practice.question.prompt') {
      return toQuizAnswer(last.answer, language);
    }
    // Choices that were all left unanswered look up `skipped`. If there is no entry, the undefined
    // result makes `find` go on with photos and text.
    const known = choices[last ? (last.answer_key ?? '') : 'skipped'];
    return known && withQuiz({ text: known.text[language], next: known.next }, language);
  };

  const toPhotos = (photographed: Question[], agent: string, language: Language): Reply => ({
    text: photographed.map(({ text }) => text[language]).join('\n\n---\n\n'),
    naming: namingOf(inTurn(photographed, 0)),
    next: afterPhoto[agent],
  });

  const find = (agent: string, message: Message, turn: number): Reply => {
    const chosen = choicesIn(message);
    const answered = chosen.filter(({ answer }) => answer);
    const said = answered.map(({ answer }) => answer).join(' ') || typedIn(message);
    const language = languageOf(said);
    const known = chosen.length ? toKnownChoice(answered, language) : undefined;
    if (known) return known;

    const photographed = questionsIn(message);
    const reply = photographed.length
      ? toPhotos(photographed, agent, language)
      : toTyped(said, turn);
    // The one agent only fills in a missing next step; the other keeps the naming, puts a guiding
    // line in place of the words and drops the next step.
    if (agent === 'vyo_socratic') return { ...reply, next: reply.next ?? 'studyOn' };
    if (agent !== 'vyo_socratic_mode') return reply;
    return { naming: reply.naming, text: inTurn(guiding[language], turn) };
  };

  return {
    to({ agent_identifier: agent, messages }: Conversation, message: Message): Reply {
      const turn = messages.filter(({ sender }) => sender === 'vyo').length;
      const reply = find(agent, message, turn);
      // `find` has run by now, so a message answered with a dictated text can still move the quiz
      // on. Dictated texts are used once each, oldest first.
      return { ...reply, text: dictated.shift() ?? reply.text };
    },

    /** Sets what Vyo says next, whatever it is asked. */
    dictate: (text: string) => dictated.push(text),

    /** The question that a conversation began with, for the tutor who solves it. */
    questionOf({ messages }: Conversation) {
      // Goes through the same map as the replies, so a photo that was answered before gives the
      // same question here. Without photos it is the first question.
      const question = messages.flatMap(questionsIn)[0] ?? inTurn(questions, 0);
      return { card: question.card, naming: namingOf(question) };
    },
  };
}
