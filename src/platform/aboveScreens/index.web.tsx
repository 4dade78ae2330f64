import { type ReactNode, useEffect, useState } from 'react';
import { createPortal } from 'react-dom';
import { createPageLayer } from '@/platform/browser/pageLayer';

function createLayer(): HTMLElement {
  const layer = createPageLayer();
  layer.className = 'pointer-events-none fixed inset-0 z-[9999]';
  // Without this attribute a sheet hides the layer from readers. "off": it reads nothing out itself.
  layer.ariaLive = 'off';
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
