import { CHAT_BODY_BOTTOM_PADDING } from './threadLayout';

export type ThreadExperienceName = 'assistant' | 'conversation';

/** How a thread stands and moves: as answers to read, or as talk between people. */
export type ThreadExperience = {
  /** A sent message travels to the top and stays there while its answer grows. */
  pinOnSend: boolean;
  /** A thread that only its clear space makes too long rests at its top. */
  restFittingThreadAtTop: boolean;
  /** Clear space below the last row. */
  bottomClearance: number;
  /** The rows of a short thread stand at the bottom. */
  alignItemsAtEnd: boolean;
  contentFlexGrow: boolean;
};

const ASSISTANT: ThreadExperience = {
  pinOnSend: true,
  restFittingThreadAtTop: true,
  bottomClearance: CHAT_BODY_BOTTOM_PADDING,
  alignItemsAtEnd: false,
  contentFlexGrow: true,
};

const CONVERSATION: ThreadExperience = {
  pinOnSend: false,
  restFittingThreadAtTop: false,
  bottomClearance: 0,
  alignItemsAtEnd: true,
  contentFlexGrow: false,
};

export const resolveThreadExperience = (name: ThreadExperienceName): ThreadExperience =>
  name === 'assistant' ? ASSISTANT : CONVERSATION;
