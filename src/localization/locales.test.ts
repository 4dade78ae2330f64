import { appStorage, keptFields, persist } from '@/utils/storage';
import { longDate, parseDayKey } from './dayKeys';
import { useLocaleStore } from './localeStore';
import { toAuthLanguage, toBcp47 } from './locales';

test('locales as others name them', () => {
  expect(['en_us', 'tr_tr', 'en_uk', 'tr'].map(toBcp47)).toEqual(['en-US', 'tr-TR', 'en-UK', 'tr']);
  expect(['TR', 'tr_tr', 'en_ae'].map(toAuthLanguage)).toEqual(['tr', 'tr', 'en']);
});

test('a day key is a day of the phone’s own calendar', () => {
  expect(parseDayKey('2025-01-31')).toEqual(new Date(2025, 0, 31));
  expect(longDate('2025-01-31', 'tr-TR')).toBe('31 Ocak 2025');
});

test('the country is detected again after an update from the first version', async () => {
  const state = { countryIsoCode: 'DE', isCountryDetected: true, detectionSource: 'sim' };
  appStorage.setItem('locale-storage', JSON.stringify({ state, version: 0 }));
  await useLocaleStore.persist.rehydrate();
  expect(useLocaleStore.getState()).toMatchObject({
    countryIsoCode: 'DE',
    isCountryDetected: false,
    detectionSource: '',
    isHydrated: true,
  });
});

test('a damaged record of the country counts as read', () => {
  appStorage.setItem('locale-storage', '{"state":{"locale"');
  jest.isolateModules(() => {
    jest.doMock('@/utils/storage', () => ({ appStorage, keptFields, persist }));
    const store: typeof useLocaleStore = require('./localeStore').useLocaleStore;
    expect(store.getState()).toMatchObject({ countryIsoCode: 'TR', isHydrated: true });
  });
});
