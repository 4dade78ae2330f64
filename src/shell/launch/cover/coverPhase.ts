/** Where the launch cover is: over the app, on its way out, or away. */
export type CoverPhase = 'covering' | 'fading' | 'gone';

export type Cover = {
  phase: CoverPhase;
  /** The launch gates have held the cover for as long as they may. */
  isHoldSpent: boolean;
};

export type LaunchFacts = {
  isSignedIn: boolean;
  isRestoringSession: boolean;
  hasProfileFailed: boolean;
  isSpineReady: boolean;
  areGatesSettled: boolean;
  /** What the student will see first is still being fetched. */
  isScreenAwaited: boolean;
};

/** A time that has run out: of the gates' hold, of the fade, of the whole launch. */
export type CoverTimer = 'hold' | 'fade' | 'launch';

export const FIRST_COVER: Cover = { phase: 'covering', isHoldSpent: false };

function phaseFor({ phase, isHoldSpent }: Cover, facts: LaunchFacts): CoverPhase {
  if (facts.isRestoringSession) return 'covering';
  if (phase === 'gone') return phase;
  if (facts.hasProfileFailed) return 'covering';
  // Where the first screen stands is known only once the cover begins to leave.
  if (facts.isScreenAwaited) return 'covering';
  const mayLeave = facts.isSpineReady && (facts.areGatesSettled || isHoldSpent);
  return phase === 'covering' && mayLeave ? 'fading' : phase;
}

/** What becomes of the cover when something about the launch has changed, or a time has run out. */
export function next(cover: Cover, signal: LaunchFacts | CoverTimer): Cover {
  if (signal === 'hold') return { ...cover, isHoldSpent: true };
  if (signal === 'fade' || signal === 'launch') return { ...cover, phase: 'gone' };
  const isHoldSpent = cover.isHoldSpent && signal.isSignedIn;
  const phase = phaseFor({ ...cover, isHoldSpent }, signal);
  const isUnchanged = phase === cover.phase && isHoldSpent === cover.isHoldSpent;
  return isUnchanged ? cover : { phase, isHoldSpent };
}
