const { mkdirSync, writeFileSync } = require('node:fs');
const { join } = require('node:path');
const { AndroidConfig, withAndroidManifest, withDangerousMod } = require('expo/config-plugins');

/**
 * Nothing of the app goes into a backup or to the next phone: it would take the session and the
 * partners' marks of the student along. Since Android 12 a phone copies to the next one whatever
 * these rules don't name, also where backups are off.
 */
const places = ['root', 'file', 'database', 'sharedpref'];
const excluded = ['external', ...places, ...places.map((place) => `device_${place}`)]
  .map((domain) => `    <exclude domain="${domain}" path="." />\n`)
  .join('');
const RULES = `<?xml version="1.0" encoding="utf-8"?>
<data-extraction-rules>
  <cloud-backup>
${excluded}  </cloud-backup>
  <device-transfer>
${excluded}  </device-transfer>
</data-extraction-rules>
`;

const withRules = (config) =>
  withDangerousMod(config, [
    'android',
    (android) => {
      const folder = join(android.modRequest.platformProjectRoot, 'app/src/main/res/xml');
      mkdirSync(folder, { recursive: true });
      writeFileSync(join(folder, 'no_backup.xml'), RULES);
      return android;
    },
  ]);

module.exports = (config) =>
  withAndroidManifest(withRules(config), (manifest) => {
    const app = AndroidConfig.Manifest.getMainApplicationOrThrow(manifest.modResults);
    app.$['android:fullBackupContent'] = 'false';
    app.$['android:dataExtractionRules'] = '@xml/no_backup';
    return manifest;
  });
