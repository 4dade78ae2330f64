const { execFileSync } = require('node:child_process');

/** What all plugins together, those of the packages too, make of the app's manifest. */
function manifestWith(settings) {
  const config = execFileSync('npx', ['expo', 'config', '--type', 'introspect', '--json'], {
    env: { ...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', ...settings },
    maxBuffer: Number.POSITIVE_INFINITY,
    encoding: 'utf8',
  });
  const { manifest } = JSON.parse(config)._internal.modResults.android.manifest;
  const blocked = manifest['uses-permission']
    .filter(({ $ }) => $['tools:node'] === 'remove')
    .map(({ $ }) => $['android:name']);
  return { app: manifest.application[0].$, blocked };
}

it.each([
  { variant: 'production', backend: 'http://10.0.0.2:4000', plainHttp: 'false' },
  { variant: 'staging', backend: 'http://10.0.0.2:4000', plainHttp: 'true' },
])('a $variant build leaves what is the student’s on the phone', (build) => {
  const { app, blocked } = manifestWith({
    EXPO_PUBLIC_APP_VARIANT: build.variant,
    EXPO_PUBLIC_BACKEND_URL: build.backend,
  });
  expect(app).toMatchObject({
    'android:allowBackup': 'false',
    'android:fullBackupContent': 'false',
    'android:dataExtractionRules': '@xml/no_backup',
    'android:usesCleartextTraffic': build.plainHttp,
  });
  expect(blocked).toContain('com.google.android.gms.permission.AD_ID');
});
