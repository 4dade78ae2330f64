import { updateRuntime } from '@/platform/updates';
import { messageOf } from '@/utils/messageOf';
import { exclusively } from './exclusively';
import { log } from './log';
import { attemptReload } from './reload';
import type { ResetResult } from './result';
import { askForChannel, askForRollBack, askUsualAddress, stopAskingForRollBack } from './settings';

type Failure = Extract<ResetResult, { applied: false }>;

const failed = (reason: Failure['reason'], message: string): Failure => ({
  applied: false,
  reason,
  message,
});

/** Runs one step; gives the failure when it doesn't succeed. */
async function attempt<Answer>(
  step: string,
  run: () => Promise<Answer>,
): Promise<{ answer: Answer } | Failure> {
  try {
    return { answer: await run() };
  } catch (error) {
    const message = messageOf(error);
    log(`resetToEmbedded: ${step} threw: ${message}`);
    return failed('unknown', message);
  }
}

function explainRefusal(reason: string | undefined): Failure {
  if (reason === 'rollbackNoEmbeddedConfiguration') return failed('noEmbeddedBundle', reason);
  if (reason === 'rollbackRejectedBySelectionPolicy') {
    return failed('rejectedBySelectionPolicy', reason);
  }
  return failed('unknown', 'Server did not return a rollback directive.');
}

async function fetchRollBack(): Promise<Failure | null> {
  const check = await attempt('check', updateRuntime.check);
  if (!('answer' in check)) return check;
  const { isAvailable, isRollBack, reason } = check.answer;
  if (!isRollBack) {
    log(
      `resetToEmbedded: server didn't return a usable rollback directive (isAvailable=${isAvailable} reason=${reason ?? 'none'})`,
    );
    return explainRefusal(reason);
  }
  const update = await attempt('fetch', updateRuntime.fetch);
  if (!('answer' in update)) return update;
  if (!update.answer.isRollBack) {
    log('resetToEmbedded: fetch returned a non-rollback result; reloading anyway');
  }
  return null;
}

async function reset(): Promise<ResetResult> {
  // With another address in force, the update runtime doesn't know of the installed bundle.
  askUsualAddress();
  await attempt('channel param', () => askForChannel(null));
  const request = await attempt('rollback param', askForRollBack);
  if (!('answer' in request)) return request;

  const failure = await fetchRollBack();
  await stopAskingForRollBack();
  if (failure) return failure;

  const message = await attemptReload();
  return message === null ? { applied: true } : failed('relaunchFailed', message);
}

/** Goes back to the bundle that was installed with the app. */
export const resetToEmbedded = (): Promise<ResetResult> =>
  exclusively(reset, () =>
    failed(
      'busy',
      'Another update operation is already running. Let it finish (the app may reload), then retry.',
    ),
  );
