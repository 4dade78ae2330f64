import { Component, type ReactNode } from 'react';
import { Logger } from '@/utils/logger';

interface Props {
  rowId: string;
  rowKind: string;
  children: ReactNode;
}

interface State {
  failed: boolean;
  shownRowId: string;
}

/** A row that can't be drawn leaves its place empty and the thread standing. */
export class RowErrorBoundary extends Component<Props, State> {
  override state: State = { failed: false, shownRowId: this.props.rowId };

  static getDerivedStateFromError(): Partial<State> {
    return { failed: true };
  }

  /** Another row in the same cell gets a chance of its own. */
  static getDerivedStateFromProps({ rowId }: Props, { shownRowId }: State): State | null {
    return rowId === shownRowId ? null : { failed: false, shownRowId: rowId };
  }

  override componentDidCatch(error: Error) {
    const { rowKind, rowId } = this.props;
    Logger.error('[NativeTimeline] row render failed; skipping', rowKind, rowId, error);
  }

  override render() {
    return this.state.failed ? null : this.props.children;
  }
}
