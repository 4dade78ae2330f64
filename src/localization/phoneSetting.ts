import {
  type AppLanguagePreference,
  hasStoredAppLanguage,
  type PhoneLocale,
  readStoredAppLanguage,
  readStoredString,
  writeStoredAppLanguage,
  writeStoredString,
} from './languagePreference';
import { isChoosable, LOCALES, localeEntries, localeFor } from './locales';
import {
  getAppLanguageOverride,
  getPhoneLanguages,
  isAppLanguageSyncAvailable,
  setAppLanguageOverride,
} from './nativeAppLanguage';

/** Holds the tag that the phone's setting had when the app last wrote or saw it. */
const LAST_WRITTEN_KEY = 'app-language-ios-override';

const choosable = localeEntries.filter(([id]) => isChoosable(id));

function tagForPreference(preference: AppLanguagePreference): string | null {
  return preference === 'system' ? null : LOCALES[preference].tag;
}

export function preferenceForTag(tag: string): AppLanguagePreference | undefined {
  const [language = '', ...rest] = tag.toUpperCase().split(/[-_]/);
  const locale = localeFor(language.toLowerCase(), rest, choosable);
  return locale && isChoosable(locale) ? locale : undefined;
}

export function localeForTag(tag: string): PhoneLocale {
  const [language = '', ...rest] = tag.split(/[-_]/);
  const region = rest.find((part) => /^[a-z]{2}$/i.test(part));
  return { languageCode: language.toLowerCase(), regionCode: region?.toUpperCase() ?? null };
}

type Settings = {
  /** The phone's setting for this app. */
  override: string | null;
  lastWritten: string | undefined;
  stored: AppLanguagePreference | undefined;
};

type Decision = { preference: AppLanguagePreference; pushOverride: boolean; lastWritten: string };

/** Whichever of the two settings was changed last decides. */
export function decideReconcile({ override, lastWritten, stored }: Settings): Decision {
  const seen = override ?? '';
  const chosen = override === null ? 'system' : preferenceForTag(override);
  if (stored === undefined) {
    return { preference: chosen ?? 'system', pushOverride: false, lastWritten: seen };
  }
  if (lastWritten === undefined) {
    const pushed = tagForPreference(stored) ?? '';
    return { preference: stored, pushOverride: true, lastWritten: pushed };
  }
  const preference = seen === lastWritten ? stored : (chosen ?? stored);
  return { preference, pushOverride: false, lastWritten: seen };
}

/** Brings the app's choice and the phone's setting in step; undefined where there is no setting. */
export function reconcileOnResume(): AppLanguagePreference | undefined {
  const override = getAppLanguageOverride();
  if (override === undefined) return undefined;
  const stored = hasStoredAppLanguage() ? readStoredAppLanguage() : undefined;
  const lastWritten = readStoredString(LAST_WRITTEN_KEY);
  const decision = decideReconcile({ override, lastWritten, stored });
  if (decision.pushOverride) setAppLanguageOverride(tagForPreference(decision.preference));
  writeStoredString(LAST_WRITTEN_KEY, decision.lastWritten);
  if (decision.preference !== stored) writeStoredAppLanguage(decision.preference);
  return decision.preference;
}

export function loadInitialAppLanguage(): AppLanguagePreference {
  return reconcileOnResume() ?? readStoredAppLanguage();
}

export function pushPreferenceToIos(preference: AppLanguagePreference) {
  if (!isAppLanguageSyncAvailable) return;
  const tag = tagForPreference(preference);
  setAppLanguageOverride(tag);
  writeStoredString(LAST_WRITTEN_KEY, tag ?? '');
}

/** The phone's languages without the one set for this app. */
export function iosPhoneLocales(): PhoneLocale[] | undefined {
  const languages = getPhoneLanguages();
  return languages.length > 0 ? languages.map(localeForTag) : undefined;
}
