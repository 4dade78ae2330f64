import { Fragment } from 'react';
import { View } from 'react-native';
import { ItemGroup, ItemSeparator } from '@/components/ui/item';
import { useTranslation } from '@/localization';
import { NoteItem, type NoteItemData, NoteItemSkeleton, type NoteSize } from './noteItem';

interface NoteSkeletonsProps {
  count?: number;
  size?: NoteSize;
  meta?: boolean;
}

/** Stands in for notes that are on their way. */
export function NoteSkeletons({ count = 6, size, meta }: NoteSkeletonsProps) {
  return (
    <View aria-hidden>
      {Array.from({ length: count }, (_, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: they are all the same.
        <Fragment key={index}>
          {index > 0 && <ItemSeparator />}
          <NoteItemSkeleton size={size} meta={meta} />
        </Fragment>
      ))}
    </View>
  );
}

interface NoteListProps {
  notes: readonly NoteItemData[];
  size?: NoteSize;
  onSelect?: (id: string) => void;
  testIDOf?: (id: string) => string;
}

/** A few notes, for a card. */
export function NoteList({ notes, size, onSelect, testIDOf }: NoteListProps) {
  const { t } = useTranslation();
  return (
    <ItemGroup aria-label={t('v3.coaching.notes.a11y.list')}>
      {notes.map((note, index) => (
        <Fragment key={note.id}>
          {index > 0 && <ItemSeparator />}
          <NoteItem data={note} size={size} onPress={onSelect} testID={testIDOf?.(note.id)} />
        </Fragment>
      ))}
    </ItemGroup>
  );
}
