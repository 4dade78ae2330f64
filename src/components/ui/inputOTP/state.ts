import { createContext } from 'react';

export interface OTPA11yLabels {
  input: (length: number) => string;
  /** For a position counted from 1. */
  slot: (position: number, length: number) => string;
  slotHint: string;
  invalid: string;
}

interface OTPSlot {
  char: string | null;
  isActive: boolean;
  hasFakeCaret: boolean;
}

export interface InputOTPState {
  slots: readonly OTPSlot[];
  maxLength: number;
  disabled: boolean;
  invalid: boolean;
  isChecking: boolean;
  focus: () => void;
  a11yLabels: OTPA11yLabels;
  testIDs?: { slotPrefix?: string };
}

/** What the slots of a code know of their field. */
export const InputOTPContext = createContext<InputOTPState | null>(null);

/** The next empty slot is active, or the last one of a full code. */
export function slotsOf(value: string, maxLength: number, isActive: boolean): OTPSlot[] {
  const activeIndex = isActive ? Math.min(value.length, maxLength - 1) : -1;
  return Array.from({ length: maxLength }, (_, index) => {
    const char = value[index] ?? null;
    const isSlotActive = index === activeIndex;
    return { char, isActive: isSlotActive, hasFakeCaret: isSlotActive && char === null };
  });
}
