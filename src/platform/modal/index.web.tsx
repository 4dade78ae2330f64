import { type ReactNode, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';
import { type ModalProps, Modal as PlainModal, StyleSheet, View } from 'react-native';
import { claimEscape } from '@/platform/browser/escapeKey';
import { hideFromSheets } from '@/platform/browser/pageLayer';
import { DialogFocus } from '@/platform/dialogFocus';

/**
 * The browser's modal takes its place on the page when it is mounted, open or not. This one does so
 * when it opens, so that it lies above everything that was there before, sheets included.
 */
export function Modal({
  visible = true,
  onDismiss,
  onRequestClose,
  children,
  ...props
}: ModalProps) {
  const [isMounted, setIsMounted] = useState(visible);
  const requestClose = useEffectEvent((onRequestClose as (() => void) | undefined) ?? ignore);
  // The sheet beneath would take the key as well.
  useLayoutEffect(() => (visible ? claimEscape(() => requestClose()) : undefined), [visible]);
  if (visible && !isMounted) setIsMounted(true);
  return isMounted ? (
    <PlainModal
      {...props}
      visible={visible}
      onDismiss={() => {
        setIsMounted(false);
        onDismiss?.();
      }}
    >
      <AboveSheets>{children}</AboveSheets>
    </PlainModal>
  ) : null;
}

const ignore = () => {};

/** An open sheet makes the rest of the page unreachable. */
function AboveSheets({ children }: { children: ReactNode }) {
  const view = useRef<View>(null);
  useLayoutEffect(() => {
    const layer = (view.current as unknown as HTMLElement).closest<HTMLElement>('body > *');
    if (!layer) return;
    layer.style.pointerEvents = 'auto';
    hideFromSheets(layer);
  }, []);
  return (
    <View ref={view} style={styles.fill}>
      <DialogFocus />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
