import X from 'lucide-react-native/icons/x';
import type { ReactNode } from 'react';
import { type ModalProps, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Button } from '@/components/ui/variantButton';
import { Modal } from '@/platform/modal';
import { useSpokenHint } from '@/platform/spokenHint';

export interface MediaDialogShellProps {
  open: boolean;
  /** Called with false when the student leaves the dialog; the caller then closes it. */
  onOpenChange: (open: boolean) => void;
  ariaTitle: string;
  ariaDescription?: string;
  closeLabel: string;
  bodyAriaLabel?: string;
  /** "bar" stands on a header with a close button, clear of the system's bars. */
  chrome?: 'bar' | 'none';
  headerLeading?: ReactNode;
  animationType?: ModalProps['animationType'];
  className?: string;
  bodyClassName?: string;
  children: ReactNode;
}

/** The full-screen dialog of pictures and videos. Its content exists only while it is open. */
export function MediaDialogShell({
  open,
  onOpenChange,
  ariaTitle,
  ariaDescription,
  closeLabel,
  bodyAriaLabel,
  chrome = 'bar',
  headerLeading,
  animationType = 'fade',
  className,
  bodyClassName,
  children,
}: MediaDialogShellProps) {
  const { top, bottom } = useSafeAreaInsets();
  const spokenHint = useSpokenHint(ariaDescription);
  const hasBar = chrome === 'bar';
  const close = () => onOpenChange(false);
  return (
    <Modal
      visible={open}
      animationType={animationType}
      statusBarTranslucent
      navigationBarTranslucent
      supportedOrientations={['portrait', 'landscape-left', 'landscape-right']}
      accessibilityLabel={ariaTitle}
      onRequestClose={close}
    >
      <View
        aria-modal
        aria-label={ariaTitle}
        {...spokenHint}
        onAccessibilityEscape={close}
        className={cn('bg-background flex-1', className)}
        style={hasBar && { paddingTop: top, paddingBottom: bottom }}
      >
        {hasBar ? (
          <View className="border-border h-12 flex-row items-center justify-between border-b px-2">
            <View className="flex-row items-center gap-1">{headerLeading}</View>
            <Button variant="ghost" size="icon" aria-label={closeLabel} onPress={close}>
              <Icon as={X} className="size-5" />
            </Button>
          </View>
        ) : null}
        <View
          aria-label={bodyAriaLabel}
          className={cn(
            'relative flex-1 items-center justify-center overflow-hidden',
            bodyClassName,
          )}
        >
          {children}
        </View>
      </View>
    </Modal>
  );
}
