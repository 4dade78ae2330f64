import { device } from '@/platform/device';
import { getLocales } from '@/platform/locales';
import { isAndroidTablet, isPad } from '@/platform/platformFacts';
import { getAppVersion } from '@/utils/appVersion';
import { asCountryCode } from '@/utils/countries/asCountryCode';
import { getDeviceId } from './deviceId';

type Headers = Record<string, string>;

function getDeviceRegionIso(): string | undefined {
  try {
    return asCountryCode(getLocales()[0]?.regionCode);
  } catch {
    return undefined;
  }
}

/** Sent with every API call. */
export function getDefaultHeaders(): Headers {
  const region = getDeviceRegionIso();
  return {
    accept: 'application/json',
    'accept-language': 'en-US,en;q=0.9',
    'content-type': 'application/json',
    'client-type': 'android',
    'client-app-version': getAppVersion(),
    ...(region && { 'QZ-Country-ISO-Code': region }),
  };
}

const capitalize = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);

/** The device as its owner would name it, in characters that a header may hold. */
export function buildClientName(): string {
  const manufacturer = device.manufacturer ?? '';
  const model = device.modelName ?? '';
  const isNamedByModel = model.toLowerCase().startsWith(manufacturer.toLowerCase());
  const name = isNamedByModel ? capitalize(model) : `${capitalize(manufacturer)} ${model}`;
  return name
    .replace(/[^\x20-\x7E]/g, '')
    .trim()
    .slice(0, 1024);
}

const clientName = buildClientName();

/** Sent only where the server registers this device for push messages. */
export function getDeviceHeaders(): Headers {
  return {
    'client-device-id': getDeviceId(),
    ...(clientName && { 'client-name': clientName }),
    'client-os-version': device.osVersion,
    'client-device-model': isPad || isAndroidTablet ? 'tablet' : 'phone',
    'app-context': 'student',
  };
}
