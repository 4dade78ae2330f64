import { memo, useState } from 'react';
import { Easing, Keyframe, ReduceMotion } from 'react-native-reanimated';
import { NativeOnlyAnimatedView } from '@/components/ui/animatedView';
import { isAndroid } from '@/platform/platformFacts';
import { Message, MessageContent } from '../parts/message';
import { ThinkingIndicator } from '../parts/thinkingIndicator';
import { AssistantMessageRow } from './assistantMessageRow';
import { RowErrorBoundary } from './rowErrorBoundary';
import type { RowHandlers } from './rowHandlers';
import { SessionSeparatorRow } from './sessionSeparatorRow';
import { SystemAlertRow } from './systemAlertRow';
import type { TimelineRow } from './timelineRows';
import { timelineRowsEqual } from './timelineRowsEqual';
import { TutorMessageRow } from './tutorMessageRow';
import { UserMessageRow } from './userMessageRow';

const ENTRANCE = new Keyframe({
  from: { opacity: 0, transform: [{ translateY: 12 }] },
  to: { opacity: 1, transform: [{ translateY: 0 }], easing: Easing.out(Easing.cubic) },
})
  .duration(220)
  .reduceMotion(ReduceMotion.System);

/** The entrance of a row, unless it is skipped. */
export const rowEnterFor = (isSkipped: boolean) => (isSkipped ? undefined : ENTRANCE);

interface TimelineRowRendererProps {
  row: TimelineRow;
  handlers: RowHandlers;
  /** Has come since the thread was opened. */
  isFresh: boolean;
}

/** Any row of a thread in its place. Only a change of what it shows draws it again. */
export const TimelineRowRenderer = memo(
  function TimelineRowRenderer({ row, handlers, isFresh }: TimelineRowRendererProps) {
    const [entering] = useState(() => rowEnterFor(isAndroid || !isFresh));
    return (
      <NativeOnlyAnimatedView entering={entering} style={{ marginTop: row.spacingTop }}>
        <RowErrorBoundary rowId={row.id} rowKind={row.kind}>
          <RowBody row={row} handlers={handlers} />
        </RowErrorBoundary>
      </NativeOnlyAnimatedView>
    );
  },
  (previous, next) => timelineRowsEqual(previous.row, next.row),
);

function RowBody({ row, handlers }: Omit<TimelineRowRendererProps, 'isFresh'>) {
  switch (row.kind) {
    case 'user':
      return <UserMessageRow row={row} handlers={handlers} />;
    case 'assistant':
      return <AssistantMessageRow row={row} handlers={handlers} />;
    case 'tutor':
      return <TutorMessageRow row={row} handlers={handlers} />;
    case 'system':
      return <SystemAlertRow row={row} />;
    case 'separator':
      return <SessionSeparatorRow row={row} />;
    case 'thinking':
      return (
        <Message from="ai">
          <MessageContent>
            <ThinkingIndicator />
          </MessageContent>
        </Message>
      );
  }
}
