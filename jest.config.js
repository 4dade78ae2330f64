const preset = require('jest-expo/android/jest-preset');

const babelTransform = Object.values(preset.transform).find(
  (entry) => Array.isArray(entry) && entry[0] === 'babel-jest',
);

/** Packages that ship plain CommonJS and are large or imported by nearly every test. */
const plainPackages = [
  'react',
  'react-dom',
  'react-native/Libraries/Renderer/implementations',
  'react-test-renderer',
  'scheduler',
  'lodash',
  'libphonenumber-js',
  'katex',
];

/** Bundles begin with cutting down the symbol font; tests take the whole one. */
const wholeSymbolFont = {
  '^@/assets/fonts/symbols\\.json$':
    '<rootDir>/node_modules/expo-symbols/build/android/symbols.json',
  '^@/assets/fonts/symbols\\.ttf$':
    '<rootDir>/node_modules/@expo-google-fonts/material-symbols/400Regular/MaterialSymbols_400Regular.ttf',
};

/** It names only its form for "import". */
const importOnly = { '^remend$': '<rootDir>/node_modules/remend/dist/index.js' };

module.exports = {
  // A busy machine takes its time; what is broken fails at once all the same.
  testTimeout: 30_000,
  projects: [
    {
      displayName: 'app',
      preset: 'jest-expo/android',
      roots: ['<rootDir>/src'],
      resolver: 'react-native-worklets/jest/resolver.js',
      setupFiles: ['react-native-gesture-handler/jestSetup.js', '<rootDir>/test/setup.ts'],
      moduleNameMapper: { ...wholeSymbolFont, ...importOnly, '^@/(.*)$': '<rootDir>/src/$1' },
      transform: { ...preset.transform, '\\.mjs$': babelTransform ?? 'babel-jest' },
      transformIgnorePatterns: [`/node_modules/(${plainPackages.join('|')})/`],
    },
    { displayName: 'backend', testEnvironment: 'node', roots: ['<rootDir>/backend'] },
    { displayName: 'plugins', testEnvironment: 'node', roots: ['<rootDir>/plugins'] },
  ],
};
