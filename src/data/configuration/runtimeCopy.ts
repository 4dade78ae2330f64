import { API_BASE_URL } from '@/api/config';
import { isForceOffline } from '@/api/devPrefsStore';
import { notifyCopyChanged, overrideCopy } from '@/localization/engine';
import { localeEntries } from '@/localization/locales';
import { transport } from '@/platform/transport';
import { addBreadcrumb } from '@/utils/crashReporting';
import { asObject } from '@/utils/jsonObject';
import { messageOf } from '@/utils/messageOf';
import { useMountEffect } from '@/utils/react/useMountEffect';
import { withTimeLimit } from '@/utils/withTimeLimit';

const TIMEOUT_MS = 10_000;
const VERSIONS = { production: 3308, staging: 3746 };

const localesByTag = new Map(localeEntries.map(([id, { tag }]) => [tag, id]));

function runtimeCopyUrl(environment = 'production', baseUrl = API_BASE_URL): string {
  const isStaging = environment === 'staging' || environment === 'development';
  const version = isStaging ? VERSIONS.staging : VERSIONS.production;
  const path = '/translations/projects/tovrin-v3-mobile/translations/';
  return `${baseUrl}${path}?current_version=${version}${isStaging ? '&draft=true' : ''}`;
}

function readEntries(list: unknown[]): Record<string, string> {
  const entries = list.flatMap((entry) => {
    const { name, value } = asObject(entry) ?? {};
    return typeof name === 'string' && typeof value === 'string' ? [[name, value] as const] : [];
  });
  return Object.fromEntries(entries);
}

/** Replaces built-in texts by those of the server's answer. */
export function applyRuntimeCopy(payload: unknown) {
  const translations = asObject(asObject(payload)?.translations) ?? {};
  let hasChanged = false;
  for (const [tag, list] of Object.entries(translations)) {
    const locale = localesByTag.get(tag);
    if (!locale || !Array.isArray(list)) continue;
    if (overrideCopy(locale, readEntries(list))) hasChanged = true;
  }
  if (hasChanged) notifyCopyChanged();
}

/** Fetches texts that are newer than the built-in ones. Without them the app keeps its own. */
export async function fetchRuntimeCopy(): Promise<void> {
  if (isForceOffline()) return;
  try {
    await withTimeLimit(TIMEOUT_MS, async (signal) => {
      const headers = { Accept: 'application/json' };
      const response = await transport(runtimeCopyUrl(), { headers, signal });
      if (!response.ok) throw new Error(`HTTP ${response.status}`);
      applyRuntimeCopy(await response.json());
    });
  } catch (error) {
    const reason = messageOf(error);
    addBreadcrumb({
      category: 'runtime-copy',
      level: 'warning',
      message: `runtime copy skipped: ${reason}`,
    });
  }
}

/** Fetches newer texts once per launch. */
export function useRuntimeCopy() {
  useMountEffect(() => {
    fetchRuntimeCopy();
  });
}
