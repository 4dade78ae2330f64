import { device } from '@/platform/device';

export type BuildVariant = 'development' | 'staging' | 'production';

function readVariant(name: string | undefined): BuildVariant {
  return name === 'production' || name === 'staging' ? name : 'development';
}

export const buildVariant = readVariant(process.env.EXPO_PUBLIC_APP_VARIANT);

/** Whether the script bundle is the production release. */
export const isProductionRelease = buildVariant === 'production';

const PRODUCTION_IDS = ['app.tovrin.student', 'app.tovrin.mobile', 'app.tovrin.tablet'];
const NON_PRODUCTION_IDS = ['app.tovrin.student.dev', 'app.tovrin.student.staging'];

export function isProductionApplicationId(id: string | null | undefined): boolean {
  return id != null && PRODUCTION_IDS.includes(id);
}

/**
 * Which binary is installed, by its application id. Not complements: an installation with an
 * unknown id is neither, so no developer switch works there.
 */
export const isProductionBinary = isProductionApplicationId(device.applicationId);
export const isNonProductionBinary =
  device.applicationId != null && NON_PRODUCTION_IDS.includes(device.applicationId);
