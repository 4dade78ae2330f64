const suffixes = { production: '', staging: '.staging' };

/** Each build variant is an installation of its own, told apart by its application id. */
module.exports = ({ config }) => {
  const suffix = suffixes[process.env.EXPO_PUBLIC_APP_VARIANT] ?? '.dev';
  const applicationId = `app.tovrin.student${suffix}`;
  return {
    ...config,
    android: {
      ...config.android,
      package: applicationId,
      versionCode: Number(process.env.ANDROID_VERSION_CODE ?? 1),
    },
    ios: { ...config.ios, bundleIdentifier: applicationId },
    extra: {
      ...config.extra,
      applicationId,
      storeListing: { android: 'app.tovrin.student' },
    },
  };
};
