import { Logger } from '@/utils/logger';

export const DEFAULT_AGENT = 'vyo_chat';
/** Answers photographed questions. */
export const VYO_QA_AGENT = 'vyo_qa';
export const VYO_PRACTICE_AGENT = 'vyo_practice';
export const VYO_SOCRATIC_MODE_AGENT = 'vyo_socratic_mode';
export const VYO_SOCRATIC_AGENT = 'vyo_socratic';

/** Choosing an agent leads to photographing a question, or to an empty conversation at once. */
export type AgentDestination = 'questionPopup' | 'emptyStart';

const DESTINATIONS: ReadonlyMap<unknown, AgentDestination> = new Map([
  [VYO_QA_AGENT, 'questionPopup'],
  [VYO_PRACTICE_AGENT, 'questionPopup'],
  [VYO_SOCRATIC_MODE_AGENT, 'questionPopup'],
  [VYO_SOCRATIC_AGENT, 'emptyStart'],
]);

export function vyoAgentDestination(agentIdentifier: string): AgentDestination | null {
  return DESTINATIONS.get(agentIdentifier) ?? null;
}

export function isQuestionPopupAgent(value: unknown): value is string {
  return DESTINATIONS.get(value) === 'questionPopup';
}

/** Who answers a photographed question: a human tutor or Vyo. */
export type AskTarget = 'tutor' | 'vyo';

export function qaTargetFromParam(param: unknown): AskTarget | undefined {
  return param === 'tutor' || param === 'vyo' ? param : undefined;
}

export function questionPopupAgentFromParam(param: unknown): string {
  if (param === undefined) return VYO_QA_AGENT;
  if (isQuestionPopupAgent(param)) return param;
  Logger.warn('[QA] unknown agent param, falling back to vyo_qa', param);
  return VYO_QA_AGENT;
}
