const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

const PACKAGE_SERVICE = 'io.invertase.firebase.messaging.ReactNativeFirebaseMessagingService';

/** One service gets the push messages: that of `modules/support-push`, made from the package's. */
module.exports = (config) =>
  withAndroidManifest(config, (manifest) => {
    AndroidConfig.Manifest.ensureToolsAvailable(manifest.modResults);
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    const others = (app.service ?? []).filter(({ $ }) => $['android:name'] !== PACKAGE_SERVICE);
    const removal = { $: { 'android:name': PACKAGE_SERVICE, 'tools:node': 'remove' } };
    app.service = [...others, removal];
    return manifest;
  });
