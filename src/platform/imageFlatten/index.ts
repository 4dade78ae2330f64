import { requireOptionalNativeModule } from 'expo';
import type { FlattenToJpeg } from './types';

const module = requireOptionalNativeModule<{ flattenToJpeg: FlattenToJpeg }>('ImageFlatten');

export const flattenToJpeg: FlattenToJpeg = async (...args) => {
  if (!module) throw new Error('ImageFlatten native module is not available');
  return module.flattenToJpeg(...args);
};
