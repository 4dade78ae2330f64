import { createContext, type PropsWithChildren, use, useMemo, useState } from 'react';
import { useUsesSplitInbox } from '@/components/navigation/useUsesSplitInbox';
import type { LibraryCollection } from '../library/collection';
import { useFoldHandoff } from './useFoldHandoff';

/** What the list beside the conversation shows. */
export type PanelView =
  { kind: 'inbox' | 'library' } | { kind: 'collection'; collection: LibraryCollection };

export type InboxPanel = {
  view: PanelView;
  openLibrary: () => void;
  openCollection: (collection: LibraryCollection) => void;
  back: () => void;
  reset: () => void;
};

const INBOX: PanelView = { kind: 'inbox' };
const LIBRARY: PanelView = { kind: 'library' };

/** Null wherever the inbox has no list beside a conversation, as on phones and under "More". */
export const InboxPanelContext = createContext<InboxPanel | null>(null);

export function useInboxPanel(): InboxPanel {
  const panel = use(InboxPanelContext);
  if (!panel) throw new Error('useInboxPanel must be used within an InboxPanelProvider');
  return panel;
}

function usePanelView(): InboxPanel {
  const [view, setView] = useState(INBOX);
  return useMemo(
    () => ({
      view,
      openLibrary: () => setView(LIBRARY),
      openCollection: (collection) => setView({ kind: 'collection', collection }),
      back: () => setView(view.kind === 'collection' ? LIBRARY : INBOX),
      reset: () => setView(INBOX),
    }),
    [view],
  );
}

const InboxPanelProvider = ({ children }: PropsWithChildren) => (
  <InboxPanelContext value={usePanelView()}>{children}</InboxPanelContext>
);

/** Surrounds the screens of the inbox tab, so that all of them can steer the list on a tablet. */
export function InboxPanelHost({ children }: PropsWithChildren) {
  useFoldHandoff();
  return useUsesSplitInbox() ? <InboxPanelProvider>{children}</InboxPanelProvider> : children;
}
