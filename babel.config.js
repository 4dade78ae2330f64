module.exports = (api) => {
  const isBundle = api.caller((caller) => caller?.bundler === 'metro');
  // In the app an import runs when it is first used; Metro's own setting leaves out default imports.
  const options = isBundle && { disableImportExportTransform: false, lazyImports: () => true };
  return { presets: [['babel-preset-expo', options || {}]] };
};
