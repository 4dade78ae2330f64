import { findInstallAttribution, type InstallReferrerDetails } from '@/platform/marketingEvents';
import { Logger } from '@/utils/logger';
import { appStorage } from '@/utils/storage';
import { readIngestConfig } from './ingestConfig';
import { reportTrack } from './report';

const RECORDED_KEY = 'install-attribution-recorded';

async function getInstallReferrer(): Promise<InstallReferrerDetails> {
  const module = findInstallAttribution();
  if (!module) throw new Error('MODULE_UNAVAILABLE');
  return module.getInstallReferrer();
}

const isoTime = (seconds: number) => new Date(seconds * 1000).toISOString();

let isAttempted = false;

/** Records once per installation where it came from; after a failure the next launch tries again. */
export async function recordInstallAttribution(): Promise<void> {
  if (isAttempted) return;
  isAttempted = true;
  try {
    if (appStorage.getItem(RECORDED_KEY) !== null || !readIngestConfig()) return;
    const referrer = await getInstallReferrer();
    reportTrack('Install Referrer Found', {
      referrer_url: referrer.installReferrer,
      referrer_click_time: isoTime(referrer.referrerClickTimestampSeconds),
      referrer_install_time: isoTime(referrer.installBeginTimestampSeconds),
    });
    appStorage.setItem(RECORDED_KEY, '1');
  } catch (error) {
    Logger.warn('[InstallAttribution] not recorded this launch', error);
  }
}
