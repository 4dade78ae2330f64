import { TurboModuleRegistry } from 'react-native';

/**
 * A package whose native half is missing from the build throws while it loads. A late `require`
 * reports that as a fatal error before any surrounding catch runs, so ask here before requiring it.
 */
export function hasNativeModule(name: string): boolean {
  try {
    return TurboModuleRegistry.get(name) != null;
  } catch {
    return false;
  }
}
