/*
 * Makes the short form of a message that stands in the list of conversations. previewOf tries the
 * cases in order: a separator gives nothing, a card gives a title key for its state, and other
 * messages give their text, or the chosen answers when there is none. Vyo's text is cut to its
 * beginning, while other senders' is kept whole.
 */
import type { ContentPart, Message, Preview } from '../../record/conversations';

const LONGEST = 200;

const textOf = (part: ContentPart) => (typeof part.text === 'string' ? part.text : '');
const keyOf = (part: ContentPart | undefined, name: string) =>
  typeof part?.[name] === 'string' ? part[name] : null;

const cardKeys: Record<string, string> = {
  searching: 'chat.qanda.expertAnswer.searching',
  solving: 'chat.qanda.expertAnswer.solving',
  answered: 'inbox.conversation.expertAnsweredPreview',
  reported: 'chat.qanda.expertAnswer.reportedTitle',
};

/**
 * Turns \frac{1}{2} into 1/2, then drops other commands and braces. Only fractions without inner
 * braces are rewritten.
 */
const spoken = (_: string, formula: string) =>
  formula.replace(/\\frac\{([^{}]*)\}\{([^{}]*)\}/g, '$1/$2').replace(/\\[a-z]+|[{}]/g, '');

/** A row of the list has no room for formulas and tables: how the answer begins, in words. */
const opening = (text: string) =>
  (text.split('\n\n')[0] ?? '')
    .replace(/\$([^$]+)\$/g, spoken)
    .replace(/[*`#]+/g, '')
    .slice(0, LONGEST);

export type Choice = { answer: string; question_key?: string; answer_key?: string };

export const choicesIn = ({ contents }: Message): Choice[] =>
  contents.flatMap((part) =>
    part.type === 'choices' ? (part.params as { choices: Choice[] }).choices : [],
  );

export const cardStateOf = ({ contents }: Message): string | undefined => {
  const card = contents.find((part) => part.type === 'widget');
  return (card?.params as { state?: string } | undefined)?.state;
};

/** What the list shows of a message; nothing of a line that only separates. */
export function previewOf(message: Message): Preview | null {
  const { sender, contents } = message;
  // On null, thread.write keeps the preview of the message before.
  if (contents.some((part) => part.type === 'session_separator')) return null;
  const cardState = cardStateOf(message);
  if (cardState) {
    // A state without an entry in cardKeys gives a null title.
    return { text: '', title_key: cardKeys[cardState] ?? null, description_key: null };
  }
  const text = contents.map(textOf).filter(Boolean).join('\n');
  // Empty answers fall out, so they leave no blank lines.
  const answers = choicesIn(message).flatMap(({ answer }) => answer || []);
  // A text part without text carries translation keys in its place.
  const notice = contents.find((part) => part.type === 'text' && !textOf(part));
  return {
    text: sender === 'vyo' ? opening(text) : text || answers.join('\n'),
    title_key: keyOf(notice, 'title_key'),
    description_key: keyOf(notice, 'description_key'),
  };
}
