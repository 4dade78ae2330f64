import {
  type AriaAttributes,
  type ReactNode,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { createPortal } from 'react-dom';
import { acceptTap } from '@/platform/doubleTap';
import { claimEscape } from './escapeKey';
import { focusLast } from './focusHistory';
import { createPageLayer } from './pageLayer';

interface TopLayerProps extends AriaAttributes {
  role: 'alertdialog' | 'presentation';
  /** Escape, or a press beside the content. */
  onDismiss: () => void;
  children: ReactNode;
}

/**
 * Lays its children above everything on the page, whatever was opened before, and makes the rest
 * unreachable. The focus returns to where it was when the layer goes.
 */
export function TopLayer({ onDismiss, children, ...attributes }: TopLayerProps) {
  const [container] = useState(createPageLayer);
  const dialog = useRef<HTMLDialogElement>(null);
  const pressedBeside = useRef(false);
  const dismiss = useEffectEvent(onDismiss);

  useLayoutEffect(() => {
    // Added now and not before: an open sheet has hidden from readers what was there with it.
    document.body.append(container);
    const element = dialog.current;
    element?.showModal();
    element?.animate({ opacity: [0, 1] }, { duration: 120, easing: 'ease-out' });
    const release = claimEscape(() => dismiss());
    return () => {
      release();
      element?.close();
      container.remove();
      // What had opened the layer may have gone: an entry of a menu, for one.
      if (document.activeElement === document.body) focusLast();
    };
  }, [container]);

  return createPortal(
    // biome-ignore lint/a11y/useKeyWithClickEvents: Escape is the keyboard's way
    <dialog
      {...attributes}
      ref={dialog}
      className="pointer-events-auto fixed inset-0 m-0 h-full max-h-none w-full max-w-none overflow-hidden border-0 bg-transparent p-0 backdrop:bg-transparent"
      onPointerDown={(event) => {
        pressedBeside.current = event.target === event.currentTarget;
      }}
      onClick={(event) => {
        event.stopPropagation();
        const isBeside = pressedBeside.current && event.target === event.currentTarget;
        if (isBeside && acceptTap(container, event)) onDismiss();
      }}
      onCancel={(event) => event.preventDefault()}
    >
      {children}
    </dialog>,
    container,
  );
}
