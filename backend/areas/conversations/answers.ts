import { plainLetters } from '../../letters';
import { readContent } from '../../record/content';
import type { Conversation, Message } from '../../record/conversations';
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

const languageOf = (text: string): Language =>
  !/[çğıöşü]/i.test(text) && ENGLISH.test(text) ? 'en' : 'tr';

const typedIn = ({ contents }: Message) =>
  contents.map(({ text }) => (typeof text === 'string' ? text : '')).join(' ');

const inTurn = <T>(list: T[], turn: number) => list[turn % list.length] as T;

export type Answers = ReturnType<typeof createAnswers>;

/** Finds what Vyo and the tutors say to a message. */
export function createAnswers() {
  const { answers, general, choices, guiding } = readContent<Content>('answers.json');
  const questions = readContent<Question[]>('questions.json');
  const quizzes = readContent<Quiz[]>('quiz.json');
  const recognised = new Map<unknown, Question>();
  let unknownPhotos = 0;
  let asked = -1;

  /** By the photo's name; a photo that cannot be known is taken for the next question in turn. */
  const questionIn = ({ contents }: Message): Question | undefined => {
    const photo = contents.find((part) => part.type === 'image');
    if (!photo) return undefined;
    const question =
      recognised.get(photo.image) ??
      questions.find(({ name }) => String(photo.file_name).includes(name)) ??
      inTurn(questions, unknownPhotos++);
    recognised.set(photo.image, question);
    return question;
  };

  const withQuiz = (reply: Reply, language: Language): Reply => {
    if (reply.next !== 'quizAnswer') return reply;
    asked += 1;
    return { ...reply, text: `${reply.text}\n\n${inTurn(quizzes, asked).text[language]}` };
  };

  const toTyped = (text: string, turn: number): Reply => {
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
    const { title, emoji, tags, next } = found;
    return withQuiz({ text: found.text, naming: { title, emoji, tags }, next }, found.language);
  };

  const toQuizAnswer = (letter: string, language: Language): Reply => {
    const { correct, why } = inTurn(quizzes, Math.max(asked, 0));
    const isRight = letter === correct;
    const verdict = {
      tr: isRight ? '**Doğru!** 👏' : `Az kaldı, doğru cevap **${correct}**.`,
      en: isRight ? '**Correct!** 👏' : `Nearly, the correct answer is **${correct}**.`,
    };
    return { text: `${verdict[language]} ${why[language]}`, next: 'quizNext' };
  };

  const toChoices = (chosen: Choice[], turn: number): Reply => {
    const answered = chosen.filter(({ answer }) => answer);
    const last = answered.at(-1);
    const said = answered.map(({ answer }) => answer).join(' ');
    const language = languageOf(said);
    if (last?.question_key === 'chat.practice.question.prompt') {
      return toQuizAnswer(last.answer, language);
    }
    const known = choices[last ? (last.answer_key ?? '') : 'skipped'];
    if (!known) return toTyped(said, turn);
    return withQuiz({ text: known.text[language], next: known.next }, language);
  };

  const toPhoto = (question: Question, language: Language, agent: string): Reply => {
    const { name: _, text, card: __, ...naming } = question;
    const next = agent === 'vyo_practice' ? 'practiceOffer' : 'solutionFeedback';
    return { text: text[language], naming, next };
  };

  return {
    to({ agent_identifier: agent, messages }: Conversation, message: Message): Reply {
      const turn = messages.filter(({ sender }) => sender === 'vyo').length;
      const chosen = choicesIn(message);
      if (chosen.length) return toChoices(chosen, turn);

      const text = typedIn(message);
      const question = questionIn(message);
      const reply = question ? toPhoto(question, languageOf(text), agent) : toTyped(text, turn);
      if (agent !== 'vyo_socratic_mode') return reply;
      return { naming: reply.naming, text: inTurn(guiding[languageOf(text)], turn) };
    },

    /** The question that a conversation began with, for the tutor who solves it. */
    questionOf({ messages }: Conversation) {
      const {
        card,
        name: _,
        text: __,
        ...naming
      } = messages.map(questionIn).find(Boolean) ?? inTurn(questions, 0);
      return { card, naming };
    },
  };
}
