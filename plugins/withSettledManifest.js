const { AndroidConfig, withAndroidManifest } = require('expo/config-plugins');

/** Only a tester's build can be told of servers that speak without encryption. */
const speaksPlainHttp =
  process.env.EXPO_PUBLIC_APP_VARIANT !== 'production' &&
  Object.entries(process.env).some(
    ([name, value]) => name.startsWith('EXPO_PUBLIC_') && value.startsWith('http:'),
  );

/** Android hides the apps that take these addresses from an app that doesn't name them. */
const CONTACTS = ['mailto', 'tel', 'sms'];

const opensAddress = (scheme) => ({
  action: [{ $: { 'android:name': 'android.intent.action.VIEW' } }],
  data: [{ $: { 'android:scheme': scheme } }],
});

const schemeOf = ({ data }) => data?.[0].$['android:scheme'];

/**
 * Several packages say how the whole app is backed up, may speak with the net and may measure
 * advertisements. Where they differ the build stops, unless the app itself has the last word.
 */
module.exports = (config) =>
  withAndroidManifest(config, (manifest) => {
    AndroidConfig.Manifest.ensureToolsAvailable(manifest.modResults);
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    app.$['android:usesCleartextTraffic'] = String(speaksPlainHttp);
    // Nothing is laid out from right to left; phones in Arabic would turn half of it around.
    app.$['android:supportsRtl'] = 'false';
    app.$['tools:replace'] = [
      'android:allowBackup',
      'android:fullBackupContent',
      'android:dataExtractionRules',
      'android:usesCleartextTraffic',
      'android:supportsRtl',
    ].join();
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
    const [queries] = manifest.modResults.manifest.queries;
    queries.intent = [
      ...queries.intent.filter((intent) => !CONTACTS.includes(schemeOf(intent))),
      ...CONTACTS.map(opensAddress),
    ];
    return manifest;
  });
