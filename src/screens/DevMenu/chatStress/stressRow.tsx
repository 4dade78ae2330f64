import { memo } from 'react';
import { StreamingText } from '@/components/markdown/streamingText';
import { Message, MessageContent } from '@/components/thread/parts/message';
import { MessageResponse } from '@/components/thread/parts/messageResponse';
import { Text } from '@/components/ui/variantText';
import type { StressMessage } from './useStressStream';

const MD4C_FLAGS = { latexMath: true };

/** An answer of Vyo's, as a conversation shows it. */
export const Answer = ({ markdown }: { markdown: string }) => (
  <Message from="ai">
    <MessageContent>
      <MessageResponse markdown={markdown} md4cFlags={MD4C_FLAGS} />
    </MessageContent>
  </Message>
);

type StressRowProps = Pick<StressMessage, 'role' | 'markdown' | 'streaming'>;

export const StressRow = memo(function StressRow({ role, markdown, streaming }: StressRowProps) {
  if (role === 'user') {
    return (
      <Message from="sender">
        <MessageContent>
          <Text className="text-primary-subtle-foreground text-sm">{markdown}</Text>
        </MessageContent>
      </Message>
    );
  }
  if (!streaming) return <Answer markdown={markdown} />;
  return (
    <Message from="ai">
      <MessageContent>
        <StreamingText markdown={markdown} />
      </MessageContent>
    </Message>
  );
});
