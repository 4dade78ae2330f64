const { AndroidConfig, withAndroidManifest, withStringsXml } = require('expo/config-plugins');

const { Manifest, Resources, Strings } = AndroidConfig;

/** The accounts to which `modules/marketing-events` reports; a partner without one hears nothing. */
const accounts = {
  meta: {
    'com.facebook.sdk.ApplicationId': process.env.META_APP_ID,
    'com.facebook.sdk.ClientToken': process.env.META_CLIENT_TOKEN,
  },
  tikTok: {
    TIKTOK_APP_ID: process.env.TIKTOK_APP_ID,
    TIKTOK_ACCESS_TOKEN: process.env.TIKTOK_ACCESS_TOKEN,
  },
};

/** Long numbers lose their last digits in the manifest, so it names texts that hold them. */
const withTexts = (config, texts) => {
  const entries = Object.entries(texts).map(([key, value]) => ({
    key,
    value,
    name: key.toLowerCase().replaceAll('.', '_'),
  }));
  const withStrings = withStringsXml(config, (strings) => {
    const items = entries.map(({ name, value }) => Resources.buildResourceItem({ name, value }));
    strings.modResults = Strings.setStringItem(items, strings.modResults);
    return strings;
  });
  return withAndroidManifest(withStrings, (manifest) => {
    const app = Manifest.getMainApplicationOrThrow(manifest.modResults);
    for (const { key, name } of entries) {
      Manifest.addMetaDataItemToMainApplication(app, key, `@string/${name}`);
    }
    return manifest;
  });
};

module.exports = (config) =>
  Object.values(accounts)
    .filter((texts) => Object.values(texts).every(Boolean))
    .reduce(withTexts, config);
