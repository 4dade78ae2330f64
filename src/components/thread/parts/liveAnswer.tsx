import { useDeferredValue, useEffect, useMemo, useState } from 'react';
import { View } from 'react-native';
import { normalizeChatMarkdown } from '@/components/markdown/normalizeChatMarkdown';
import { StreamingText } from '@/components/markdown/streamingText';
import { useChatStore } from '@/data/conversations/chatStore';
import { ThinkingIndicator } from './thinkingIndicator';

/** Reading the whole text anew for every word of it would grow with its square. */
const REDRAW_MS = 100;

/** The streamed text so far. Its first words and its end are taken over at once. */
function useStreamedText(): string {
  const [text, setText] = useState(() => useChatStore.getState().streamingText);
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const take = () => {
      clearTimeout(timer);
      timer = undefined;
      setText(useChatStore.getState().streamingText);
    };
    take();
    const unsubscribe = useChatStore.subscribe(({ streamingText }, previous) => {
      if (streamingText === previous.streamingText) return;
      if (streamingText && previous.streamingText) timer ??= setTimeout(take, REDRAW_MS);
      else take();
    });
    return () => {
      unsubscribe();
      clearTimeout(timer);
    };
  }, []);
  return text;
}

/** The answer that is being written. The only part of a thread that follows the stream. */
export function LiveAnswer() {
  const text = useDeferredValue(useStreamedText());
  const markdown = useMemo(() => normalizeChatMarkdown(text), [text]);
  if (!text) return <ThinkingIndicator />;
  return (
    <View className="min-h-10 w-full">
      <StreamingText markdown={markdown} />
    </View>
  );
}
