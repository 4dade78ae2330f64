const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/**
 * Several packages say how the whole app is backed up, may speak with the net and may measure
 * advertisements. Where they differ the build stops, unless the app itself has the last word.
 */
module.exports = (config) =>
  withAndroidManifest(config, (manifest) => {
    AndroidConfig.Manifest.ensureToolsAvailable(manifest.modResults);
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    app.$['tools:replace'] =
      'android:allowBackup,android:fullBackupContent,android:dataExtractionRules';
    // TikTok's lets the whole app speak without encryption.
    app.$['tools:remove'] = 'android:networkSecurityConfig';
    app.property = [
      {
        $: {
          'android:name': 'android.adservices.AD_SERVICES_CONFIG',
          'android:resource': '@xml/measured_advertisements',
          'tools:replace': 'android:resource',
        },
      },
    ];
    return manifest;
  });
