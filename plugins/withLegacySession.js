const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Where the earlier app kept its session token; without both settings nothing is carried over. */
const place = {
  FILE: process.env.LEGACY_SESSION_FILE,
  KEY: process.env.LEGACY_SESSION_KEY,
};

module.exports = (config) => {
  if (!place.FILE || !place.KEY) return config;
  return withAndroidManifest(config, (manifest) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    for (const [name, value] of Object.entries(place)) {
      AndroidConfig.Manifest.addMetaDataItemToMainApplication(app, `LEGACY_SESSION_${name}`, value);
    }
    return manifest;
  });
};
