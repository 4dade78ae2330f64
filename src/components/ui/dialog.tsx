import * as DialogPrimitive from '@rn-primitives/dialog';
import X from 'lucide-react-native/icons/x';
import {
  type ComponentProps,
  createContext,
  Fragment,
  type RefObject,
  useContext,
  useRef,
} from 'react';
import {
  type Text as PlatformText,
  StyleSheet,
  useWindowDimensions,
  View,
  type ViewProps,
} from 'react-native';
import { KeyboardAvoidingView } from 'react-native-keyboard-controller';
import { FadeIn, FadeOut } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useAndroidModalIsolation } from '@/data/app/androidModalStore';
import { AboveScreens } from '@/platform/aboveScreens';
import { DialogFocus } from '@/platform/dialogFocus';
import { isIOS } from '@/platform/platformFacts';
import { useAccessibilityFocusOnOpen } from '@/utils/react/useAccessibilityFocusOnOpen';
import { NativeOnlyAnimatedView } from './animatedView';
import { cn } from './cn';
import { Icon } from './icon';
import { ScrollView } from './scrollView';

export const Dialog = DialogPrimitive.Root;
export const DialogTrigger = DialogPrimitive.Trigger;
export const DialogPortal = DialogPrimitive.Portal;
export const DialogClose = DialogPrimitive.Close;

const TitleRefContext = createContext<RefObject<PlatformText | null> | null>(null);

export function DialogOverlay({
  className,
  children,
  ...props
}: ComponentProps<typeof DialogPrimitive.Overlay> & { children?: React.ReactNode }) {
  return (
    <DialogPrimitive.Overlay {...props} className={cn('absolute inset-0 z-50', className)}>
      <NativeOnlyAnimatedView
        entering={FadeIn.duration(200)}
        exiting={FadeOut.duration(150)}
        className="bg-foreground/50 dark:bg-black/60 flex-1"
      >
        <KeyboardAvoidingView behavior="padding" style={styles.room}>
          <NativeOnlyAnimatedView
            entering={FadeIn.delay(50)}
            exiting={FadeOut.duration(150)}
            className="w-full shrink"
          >
            {children}
          </NativeOnlyAnimatedView>
        </KeyboardAvoidingView>
      </NativeOnlyAnimatedView>
    </DialogPrimitive.Overlay>
  );
}

/** Between the panel and the window's edges. */
const MARGIN = 8;

const styles = StyleSheet.create({
  room: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: MARGIN },
});

interface DialogContentProps extends ComponentProps<typeof DialogPrimitive.Content> {
  /** A host inside another modal; the app's own when absent. */
  portalHost?: string;
  closeLabel: string;
}

export function DialogContent({
  portalHost,
  closeLabel,
  className,
  children,
  ...props
}: DialogContentProps) {
  const { open } = DialogPrimitive.useRootContext();
  const titleRef = useRef<PlatformText>(null);
  useAndroidModalIsolation(open && portalHost === undefined);
  useAccessibilityFocusOnOpen(titleRef, open);
  const { height } = useWindowDimensions();
  const { top, bottom } = useSafeAreaInsets();
  const Layer = isIOS && !portalHost ? AboveScreens : Fragment;

  return (
    <DialogPortal hostName={portalHost}>
      <Layer>
        <DialogOverlay accessible={false}>
          <DialogPrimitive.Content
            className={cn(
              'bg-sheet border-border mx-auto w-full shrink rounded-lg border p-6 shadow-lg shadow-black/5 sm:max-w-lg',
              // A field can't take the focus in a view that is about to fade in.
              'web:visible',
              className,
            )}
            style={{ maxHeight: height - top - bottom - 2 * MARGIN }}
            {...props}
          >
            <DialogFocus />
            <ScrollView className="-m-1 shrink grow-0" contentContainerClassName="gap-4 p-1">
              <TitleRefContext value={titleRef}>{children}</TitleRefContext>
            </ScrollView>
            <DialogClose
              aria-label={closeLabel}
              hitSlop={12}
              className="absolute top-4 right-4 rounded opacity-70 active:opacity-100"
            >
              <Icon as={X} className="text-accent-foreground size-4 shrink-0" />
            </DialogClose>
          </DialogPrimitive.Content>
        </DialogOverlay>
      </Layer>
    </DialogPortal>
  );
}

/** Keeps a long title clear of the close control. */
export function DialogHeader({ className, ...props }: ViewProps) {
  return <View className={cn('flex-col gap-2 px-3 sm:ps-0', className)} {...props} />;
}

/** The last action stands on top, or at the end of the row on wide screens. */
export function DialogFooter({ className, ...props }: ViewProps) {
  return (
    <View
      className={cn('flex-col-reverse gap-2 sm:flex-row sm:justify-end', className)}
      {...props}
    />
  );
}

export function DialogTitle({ className, ...props }: ComponentProps<typeof DialogPrimitive.Title>) {
  return (
    <DialogPrimitive.Title
      ref={useContext(TitleRefContext)}
      className={cn(
        'text-foreground text-center font-sans text-lg leading-none font-semibold sm:text-left',
        className,
      )}
      {...props}
    />
  );
}

export function DialogDescription({
  className,
  ...props
}: ComponentProps<typeof DialogPrimitive.Description>) {
  return (
    <DialogPrimitive.Description
      className={cn('text-muted-foreground text-center font-sans text-sm sm:text-left', className)}
      {...props}
    />
  );
}
