import { updateRuntime } from '@/platform/updates';
import { Logger } from '@/utils/logger';

export const log = (line: string) => Logger.log(`[ota] ${line}`);

/** What the update runtime writes whenever it works. */
const CHATTER = [
  /updates state (change|is reset)/i,
  /didLoadAsset/i,
  /didStartLoadingUpdate/i,
  /didFinishLoadingUpdate|onBackgroundUpdateFinished/i,
  /state machine context/i,
  /embeddedAssetFileMap/i,
];

interface ReadLogOptions {
  count: number;
  length: number;
  withoutChatter?: boolean;
}

/** The last lines that the update runtime wrote within a minute, oldest first. */
export async function readUpdateLog({ count, length, withoutChatter }: ReadLogOptions) {
  const entries = await updateRuntime.readLog(60_000);
  return entries
    .filter(({ message }) => !withoutChatter || !CHATTER.some((chatter) => chatter.test(message)))
    .slice(-count)
    .map(({ code, message }) => `${code || '·'} ${message.replace(/\s+/g, ' ').slice(0, length)}`);
}

/** What may explain why an update was not applied. */
export const readRecentLogs = (): Promise<string[]> =>
  readUpdateLog({ count: 5, length: 120, withoutChatter: true }).catch(() => []);
