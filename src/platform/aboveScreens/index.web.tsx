import { type ReactNode, useLayoutEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { createPageLayer } from '@/platform/browser/pageLayer';

function createLayer(): HTMLElement {
  const layer = createPageLayer();
  layer.className = 'pointer-events-none fixed inset-0 z-[9999]';
  // Without this attribute a sheet hides the layer from readers. "off": it reads nothing out itself.
  layer.ariaLive = 'off';
  return layer;
}

/**
 * Lays its children over the whole page, also over the screens that the browser shows as sheets. A
 * focus that they have taken goes back to where it was.
 */
export function AboveScreens({ children }: { children: ReactNode }) {
  const [layer] = useState(createLayer);
  // Unlike in other effects, the children are still there when this one ends.
  useLayoutEffect(() => {
    const focusedBefore = document.activeElement;
    document.body.append(layer);
    return () => {
      const hasFocus = layer.contains(document.activeElement);
      layer.remove();
      if (hasFocus && focusedBefore instanceof HTMLElement) {
        focusedBefore.focus({ preventScroll: true });
      }
    };
  }, [layer]);
  return createPortal(children, layer);
}
