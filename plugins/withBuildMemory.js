const { AndroidConfig } = require('expo/config-plugins');

/** A release compiles some eighty native packages, for which the template's memory is too small. */
const MEMORY = '-Xmx4096m -XX:MaxMetaspaceSize=1536m';

module.exports = AndroidConfig.BuildProperties.createBuildGradlePropsConfigPlugin(
  [{ propName: 'org.gradle.jvmargs', propValueGetter: () => MEMORY }],
  'withBuildMemory',
);
