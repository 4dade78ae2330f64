import type { ReactNode } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { useToastsAboveFooter } from '@/data/app/toastChromeStore';
import { useIsLowWindow } from '@/utils/react/useIsLowWindow';

interface SessionBookingFooterProps {
  /** Stands above the action, or beside it where the page would have no room left. */
  note?: ReactNode;
  children: ReactNode;
}

/** The bar at the bottom of a page that ends in one action. */
export function SessionBookingFooter({ note, children }: SessionBookingFooterProps) {
  const { bottom } = useSafeAreaInsets();
  const isSideBySide = useIsLowWindow() && Boolean(note);
  return (
    <View
      onLayout={useToastsAboveFooter()}
      className="border-border bg-background border-t"
      style={{ paddingBottom: bottom }}
    >
      <View
        className={cn(
          'w-full gap-3 self-center px-4 py-3',
          isSideBySide ? 'max-w-[672px] flex-row items-center' : 'max-w-[480px]',
        )}
      >
        {note && <View className={cn(isSideBySide && 'flex-1')}>{note}</View>}
        {children}
      </View>
    </View>
  );
}
