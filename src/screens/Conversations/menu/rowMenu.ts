import type { PlatformIconComponent } from '@/components/ui/platformIcon';

/** One row of the menu that a conversation has in the lists, in its header and for screen readers. */
export type RowMenuAction = {
  /** Names the row within its level. */
  name: string;
  label: string;
  icon: PlatformIconComponent;
  testID: string;
  /** Rows of one section stand together, with a line between sections. */
  section: number;
  destructive?: boolean;
  selected?: boolean;
  disabled?: boolean;
  /** A row with a level of its own opens it; it does nothing else. */
  children?: RowMenuAction[];
  onPress: (conversationUuid: string) => void;
};

export function conversationMenuSections(rows: readonly RowMenuAction[]): RowMenuAction[][] {
  const sections: RowMenuAction[][] = [];
  for (const row of rows) {
    const current = sections.at(-1);
    if (current?.[0]?.section === row.section) current.push(row);
    else sections.push([row]);
  }
  return sections;
}

/** All that can be done, without levels: a row of a level takes that level's label along. */
export function leafRowActions(rows: readonly RowMenuAction[]): RowMenuAction[] {
  return rows.flatMap((row) => {
    if (row.disabled) return [];
    if (!row.children) return [row];
    return leafRowActions(row.children).map((leaf) => ({
      ...leaf,
      label: `${row.label}, ${leaf.label}`,
    }));
  });
}
