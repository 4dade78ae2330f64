const isInBrowser = (caller) => caller?.platform === 'web';

module.exports = (api) => {
  const isBundle = api.caller((caller) => caller?.bundler === 'metro');
  // In the app an import runs when it is first used; Metro's own setting leaves out default imports.
  const options = isBundle ? { disableImportExportTransform: false, lazyImports: () => true } : {};
  if (!api.caller(isInBrowser)) return { presets: [['babel-preset-expo', options]] };
  return {
    presets: [['babel-preset-expo', { ...options, worklets: false }]],
    // The phone's second runtime needs the source text of each worklet; a browser has no such runtime.
    plugins: [['react-native-worklets/plugin', { omitNativeOnlyData: true }]],
  };
};
