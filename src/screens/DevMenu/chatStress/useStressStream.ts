import { useEffect, useRef, useState } from 'react';
import { ASSISTANT_FIXTURES, USER_PROMPTS } from './answers';
import { tokenize } from './tokenize';

const TICK_MS = 16;
const WORDS_PER_TICK = 4;
export const STRESS_EXCHANGES = 10;
export const SEED_EXCHANGES = 25;

export interface StressMessage {
  id: string;
  role: 'user' | 'assistant';
  markdown: string;
  streaming: boolean;
}

/** Lengths in characters. */
export interface StreamInfo {
  done: number;
  total: number;
}

const exchange = (index: number) => ({
  question: USER_PROMPTS[index % USER_PROMPTS.length] ?? '',
  answer: ASSISTANT_FIXTURES[index % ASSISTANT_FIXTURES.length] ?? '',
});

const questionOf = (index: number): StressMessage => ({
  id: `u-${index}`,
  role: 'user',
  markdown: exchange(index).question,
  streaming: false,
});

const answerOf = (index: number, markdown: string, streaming: boolean): StressMessage => ({
  id: `a-${index}`,
  role: 'assistant',
  markdown,
  streaming,
});

/** The answer that is being written. */
interface Answer {
  index: number;
  tokens: readonly string[];
  /** How many of the tokens are shown, and the text that they make. */
  shown: number;
  text: string;
  total: number;
}

function beginAnswer(index: number): Answer {
  const { answer } = exchange(index);
  return { index, tokens: tokenize(answer), shown: 0, text: '', total: answer.length };
}

function writeOn(answer: Answer): Answer {
  const shown = Math.min(answer.shown + WORDS_PER_TICK, answer.tokens.length);
  const text = answer.text + answer.tokens.slice(answer.shown, shown).join('');
  return { ...answer, shown, text };
}

/** Only the last message is a new object: no other row is drawn again. */
const withLast = (messages: readonly StressMessage[], last: StressMessage) =>
  messages.at(-1)?.id === last.id ? [...messages.slice(0, -1), last] : messages;

/** Writes canned answers as quickly as the screen is drawn. */
export function useStressStream() {
  const [messages, setMessages] = useState<readonly StressMessage[]>([]);
  const [running, setRunning] = useState(false);
  const [streamInfo, setStreamInfo] = useState<StreamInfo>();
  const driver = useRef({
    timer: undefined as ReturnType<typeof setInterval> | undefined,
    exchangesLeft: 0,
    nextIndex: 0,
    answer: undefined as Answer | undefined,
  });

  const stop = () => {
    clearInterval(driver.current.timer);
    Object.assign(driver.current, { timer: undefined, exchangesLeft: 0, answer: undefined });
    setRunning(false);
    setStreamInfo(undefined);
  };

  const tick = () => {
    const state = driver.current;
    const isNew = !state.answer;
    if (isNew && state.exchangesLeft === 0) return stop();
    if (isNew) state.exchangesLeft -= 1;

    const answer = writeOn(state.answer ?? beginAnswer(state.nextIndex++));
    const { index, text, total } = answer;
    const isWhole = answer.shown === answer.tokens.length;
    state.answer = isWhole ? undefined : answer;
    const message = answerOf(index, text, !isWhole);
    setMessages((current) =>
      isNew ? [...current, questionOf(index), message] : withLast(current, message),
    );
    setStreamInfo({ done: text.length, total });
  };

  const replace = (next: readonly StressMessage[], nextIndex: number) => {
    stop();
    driver.current.nextIndex = nextIndex;
    setMessages(next);
  };

  useEffect(() => () => clearInterval(driver.current.timer), []);

  return {
    messages,
    running,
    streamInfo,
    runStress() {
      if (driver.current.timer) return;
      driver.current.exchangesLeft = STRESS_EXCHANGES;
      driver.current.timer = setInterval(tick, TICK_MS);
      setRunning(true);
    },
    seed() {
      const exchanges = Array.from({ length: SEED_EXCHANGES }, (_, index) => [
        questionOf(index),
        answerOf(index, exchange(index).answer, false),
      ]);
      replace(exchanges.flat(), SEED_EXCHANGES);
    },
    reset: () => replace([], 0),
  };
}
