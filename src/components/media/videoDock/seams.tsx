import { type ComponentType, createContext, type PropsWithChildren, use } from 'react';

type DockIcon = ComponentType<{ size: number }>;

/** What the dock takes from the app around it: it knows no texts, icons or routes of its own. */
export type VideoDockSeams = {
  strings: {
    returnToLesson: string;
    close: string;
    dockedHere: string;
    returnVideo: string;
    dock: string;
    playbackError: string;
    retry: string;
    retryA11y: string;
  };
  icons: { close: DockIcon; docked: DockIcon; dock: DockIcon };
  testIDs: Record<
    | 'host'
    | 'surface'
    | 'dockChip'
    | 'slot'
    | 'bar'
    | 'barBody'
    | 'close'
    | 'progress'
    | 'placeholder'
    | 'dockError'
    | 'dockRetry',
    string
  >;
  onHaptic?: () => void;
  /** The address to open for a video's own route. */
  resolveHref?: (path: string) => string;
  /** A presented screen covers the app's screens. */
  presentationAbove: boolean;
  /** The current screen lies above the tabs. */
  routeAboveTabs: boolean;
};

const SeamsContext = createContext<VideoDockSeams | null>(null);

export function VideoDockSeamsProvider({
  seams,
  children,
}: PropsWithChildren<{ seams: VideoDockSeams }>) {
  return <SeamsContext value={seams}>{children}</SeamsContext>;
}

export function useVideoDockSeams(): VideoDockSeams {
  const seams = use(SeamsContext);
  if (!seams) {
    throw new Error(
      'video-dock: no seams in context. Render <VideoDockHost> above every screen that calls useVideoSurface().',
    );
  }
  return seams;
}
