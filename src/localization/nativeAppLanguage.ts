import { requireOptionalNativeModule } from 'expo';
import { isIOS } from '@/platform/platformFacts';

type AppLanguageModule = {
  getAppLanguageOverride(): string | null | undefined;
  setAppLanguageOverride(tag: string | null): void;
  getPhoneLanguages(): string[];
};

const nativeModule = isIOS ? requireOptionalNativeModule<AppLanguageModule>('AppLanguage') : null;

/** Whether the phone's own settings offer a language for this app alone. */
export const isAppLanguageSyncAvailable = nativeModule !== null;

/** The app's language in the phone's settings, null when none is set, undefined when unknown. */
export function getAppLanguageOverride(): string | null | undefined {
  try {
    return nativeModule ? (nativeModule.getAppLanguageOverride() ?? null) : undefined;
  } catch {
    return undefined;
  }
}

export function setAppLanguageOverride(tag: string | null) {
  try {
    nativeModule?.setAppLanguageOverride(tag);
  } catch {}
}

export function getPhoneLanguages(): string[] {
  try {
    return nativeModule?.getPhoneLanguages() ?? [];
  } catch {
    return [];
  }
}
