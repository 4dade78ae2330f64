import { Dimensions, PixelRatio } from 'react-native';
import { getDeviceId } from '@/api/config';
import { device } from '@/platform/device';
import { getLocales } from '@/platform/locales';
import { getAppVersion } from '@/utils/appVersion';
import { networkStatus } from '@/utils/networkStatus';

/** Facts of the device at one moment; what isn't known is left out of the JSON. */
export type AnalyticsContext = ReturnType<typeof buildAnalyticsContext>;

function readTimeZone(): string | undefined {
  try {
    return Intl.DateTimeFormat().resolvedOptions().timeZone || undefined;
  } catch {
    return undefined;
  }
}

export function buildAnalyticsContext() {
  const version = getAppVersion();
  const window = Dimensions.get('window');
  const { connectionType } = networkStatus.getSnapshot();
  return {
    app: { version, build: device.buildNumber || undefined },
    device: {
      id: getDeviceId() || undefined,
      manufacturer: device.manufacturer || undefined,
      model: device.modelName || undefined,
      type: 'android',
    },
    os: { name: 'Android', version: device.osVersion || undefined },
    screen: { width: window.width, height: window.height, density: PixelRatio.get() },
    network: { wifi: connectionType === 'wifi', cellular: connectionType === 'cellular' },
    locale: getLocales()[0]?.languageTag,
    timezone: readTimeZone(),
    library: { name: 'vyo-mobile', version },
  };
}
