import { type ReactNode, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';

/** An open sheet takes these for presses outside it and would close. */
const HIDDEN_FROM_PAGE = ['pointerdown', 'focusin'];

function createLayer(): HTMLElement {
  const layer = document.createElement('div');
  layer.className = 'pointer-events-none fixed inset-0 z-[9999]';
  // Without this attribute a sheet hides the layer from readers. "off": it reads nothing out itself.
  layer.ariaLive = 'off';
  for (const type of HIDDEN_FROM_PAGE) {
    layer.addEventListener(type, (event) => event.stopPropagation());
  }
  return layer;
}

/** Lays its children over the whole page, also over the screens that the browser shows as sheets. */
export function AboveScreens({ children }: { children: ReactNode }) {
  const [layer] = useState(createLayer);
  useEffect(() => {
    document.body.append(layer);
    return () => layer.remove();
  }, [layer]);
  return createPortal(children, layer);
}
