import {
  type HeaderTrailingConfig,
  NativeHeaderTrailing,
  trailingToNativeItems,
} from '@/components/ui/headerTrailing';
import { isIOS } from '@/platform/platformFacts';
import type { HeaderOptions } from './chrome';

/** Names every option, since one that is left out would keep the last action in the header. */
export const trailingOptions = (
  trailing: HeaderTrailingConfig | undefined,
  tint: string,
): HeaderOptions => ({
  headerRight: trailing && !isIOS ? () => <NativeHeaderTrailing config={trailing} /> : undefined,
  unstable_headerRightItems:
    trailing && isIOS ? () => trailingToNativeItems(trailing, tint) ?? [] : undefined,
});
