import { files } from '@/platform/files';

/** For what costs only space as long as it stays. */
export function removeQuietly(uri: string): void {
  try {
    files.remove(uri);
  } catch {}
}
