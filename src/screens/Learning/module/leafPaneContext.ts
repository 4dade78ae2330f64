import { createContext } from 'react';
import type { PaneSelection } from '@/components/navigation/twoPage';
import type { LeafSelection, LearningRouteIds } from '../model/routes';

/** What a module tells the pane beside it, which is loaded as a screen without parameters. */
export const LeafPaneContext = createContext<
  | { ids: LearningRouteIds; selection: PaneSelection<LeafSelection>; onClose: () => void }
  | undefined
>(undefined);
