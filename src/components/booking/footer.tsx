import type { ReactNode } from 'react';
import { useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { ScrollView } from '@/components/ui/scrollView';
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
  const { height } = useWindowDimensions();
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
        {note && (
          // In large type it would push the page and the action out of the window.
          <ScrollView
            className={isSideBySide ? 'flex-1' : 'grow-0'}
            style={{ maxHeight: height / 4 }}
          >
            {note}
          </ScrollView>
        )}
        {children}
      </View>
    </View>
  );
}
