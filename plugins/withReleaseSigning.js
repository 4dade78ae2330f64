const { withAppBuildGradle } = require('expo/config-plugins');
const { insertLines, BEFORE } = require('./insertLines');

/**
 * Signs a release with the key that the environment of the build names. Gradle reads it there, so
 * that no password lies in the native project. Without a key the debug one serves, for a try at home.
 */
const SIGNING = `
if (System.getenv('ANDROID_KEYSTORE')) {
    android {
        signingConfigs {
            release {
                storeFile file(System.getenv('ANDROID_KEYSTORE'))
                storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
                keyAlias System.getenv('ANDROID_KEY_ALIAS')
                keyPassword System.getenv('ANDROID_KEY_PASSWORD')
            }
        }
        buildTypes {
            release {
                signingConfig signingConfigs.release
            }
        }
    }
}`;

module.exports = (config) =>
  withAppBuildGradle(config, (gradle) => {
    insertLines(gradle.modResults, 'release-signing', /^dependencies \{/m, BEFORE, [SIGNING]);
    return gradle;
  });
