jest.mock('react-native-keyboard-controller', () =>
  require('react-native-keyboard-controller/jest'),
);

jest.mock('react-native-enriched-markdown', () => require('react-native-enriched-markdown/jest'));

// The router's test library puts this stand-in in the place of the whole library.
jest.mock('react-native-reanimated/mock', () => ({
  ...jest.requireActual('react-native-reanimated/mock'),
  cubicBezier: jest.requireActual('react-native-reanimated').cubicBezier,
}));

jest.mock('react-native-mmkv', () => ({
  createMMKV: () => {
    const texts = new Map<string, string>();
    return {
      getString: (key: string) => texts.get(key),
      set: (key: string, text: string) => texts.set(key, text),
      remove: (key: string) => texts.delete(key),
      getAllKeys: () => [...texts.keys()],
      clearAll: () => texts.clear(),
      encrypt: () => {},
    };
  },
  existsMMKV: () => false,
}));

jest.mock('@react-native-community/netinfo', () =>
  require('@react-native-community/netinfo/jest/netinfo-mock.js'),
);

jest.mock('expo-crypto', () => {
  const { createHash, randomBytes, randomUUID } = jest.requireActual('node:crypto');
  return {
    ...jest.requireActual('expo-crypto'),
    digestStringAsync: async (algorithm: string, text: string) =>
      createHash(algorithm).update(text).digest('hex'),
    getRandomBytes: randomBytes,
    randomUUID,
  };
});

// Only tests that render load it.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 10_000 });
  return library;
});

// Tests load no stylesheet: a colour variable reads as its own name, which says which one was used.
jest.mock('uniwind', () => ({
  ...jest.requireActual('uniwind'),
  useCSSVariable: <Names>(names: Names) => names,
}));

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);

// Else every symbol is drawn once more when its font arrives, often after the test's end.
jest.mock('expo-font', () => ({ ...jest.requireActual('expo-font'), isLoaded: () => true }));

jest.mock('expo-video', () => require('@/platform/videoPlayer/fakeSdk'));

// Nothing of the phone's own interface kit can be pressed or read in a test; the browser's forms can.
jest.mock('@/components/ui/segmentedControl', () =>
  jest.requireActual('@/components/ui/segmentedControl/index.web'),
);
jest.mock('@/components/ui/maskedView', () =>
  jest.requireActual('@/components/ui/maskedView/index.web'),
);

// The phone's forms move a real scroll view.
jest.mock('@/components/thread/scroll/keyboardRoom', () =>
  jest.requireActual('@/components/thread/scroll/keyboardRoom/index.web'),
);
jest.mock('@/components/thread/scroll/travel/listRamp', () =>
  jest.requireActual('@/components/thread/scroll/travel/listRamp/index.web'),
);

jest.mock('@/components/ui/list', () => require('@/components/ui/list/fake'));
jest.mock('@/components/ui/pullToRefresh', () => require('@/components/ui/pullToRefresh/fake'));
