import { useRouter } from 'expo-router';
import StickyNote from 'lucide-react-native/icons/sticky-note';
import { useWindowDimensions } from 'react-native';
import { tabHref } from '@/components/navigation/tabAddress';
import { TestIDs } from '@/components/ui/testIds';
import { useNotesCard } from '@/data/coaching/notes/useNotesCard';
import { plural, useTranslation } from '@/localization';
import { useNetworkState } from '@/utils/react/useNetworkState';
import { NoteList, NoteSkeletons } from '../notes/noteList';
import { resolveNotesCardBody } from '../notes/notesCardState';
import { BENTO_FILL_CAPS, listCap } from './cardHelpers';
import { HubCard, type HubCardFace, OverflowLine, type PlacedCardProps } from './hubCard';

const ids = TestIDs.coaching.notes;
const PHONE_CAP = 6;

interface NotesCardProps extends PlacedCardProps {
  /** Reads nothing before. */
  enabled: boolean;
}

/** The titles of what the coach has written down last. */
export function NotesCard({ layout, enabled }: NotesCardProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const { fontScale } = useWindowDimensions();
  const { isOnline } = useNetworkState();
  const { notes, totalCount, retry, ...flags } = useNotesCard(enabled);
  const count = totalCount ?? notes.length;
  const { state, offline } = resolveNotesCardBody({ ...flags, count, isOnline });
  const face = (): HubCardFace => {
    if (state !== 'error') return { state };
    return offline ? { state, offline } : { state, retryFailed: false };
  };

  const cap = listCap({ layout, phoneCap: PHONE_CAP, fillCap: BENTO_FILL_CAPS.notes, fontScale });
  const rows = notes.slice(0, cap).map(({ id, title }) => ({ id: String(id), title }));
  const hasRows = state === 'default' && rows.length > 0;

  return (
    <HubCard
      name="notes"
      face={face()}
      layout={layout}
      icon={StickyNote}
      caption={
        hasRows && count > 0
          ? plural(t, 'v3.coaching.overview.notes.description', count)
          : undefined
      }
      action={
        hasRows
          ? {
              label: t('v3.coaching.overview.viewAll'),
              accessibilityLabel: t('v3.coaching.overview.notes.viewAllA11y'),
              onPress: () => router.push(tabHref('/coach/notes')),
            }
          : undefined
      }
      actionTestID={ids.viewAll}
      onRetry={retry}
      skeleton={<NoteSkeletons count={cap} size="sm" meta={false} />}
    >
      <NoteList
        notes={rows}
        size="sm"
        testIDOf={ids.note}
        onSelect={(id) => router.push(tabHref({ pathname: '/coaching/note/[id]', params: { id } }))}
      />
      <OverflowLine name="notes" count={count - rows.length} />
    </HubCard>
  );
}
