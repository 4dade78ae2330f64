import { type ComponentProps, memo, useMemo } from 'react';
import { useMarkdownAccessibilityLabels } from '@/components/markdown/accessibilityLabels';
import { handleChatLinkPress } from '@/components/markdown/chatLinks';
import { MarkdownView } from '@/components/markdown/markdownView';
import { useChatMarkdownStyle } from '@/components/markdown/useChatMarkdownStyle';

type MessageResponseProps = ComponentProps<typeof MarkdownView>;

/** A whole answer. Entries of `markdownStyle` replace those of the chat. */
export const MessageResponse = memo(
  function MessageResponse({
    markdown,
    markdownStyle,
    containerStyle,
    flavor = 'github',
    ...options
  }: MessageResponseProps) {
    const chatStyle = useChatMarkdownStyle();
    const style = useMemo(() => ({ ...chatStyle, ...markdownStyle }), [chatStyle, markdownStyle]);
    return (
      <MarkdownView
        markdown={markdown}
        flavor={flavor}
        accessibilityLabels={useMarkdownAccessibilityLabels(markdown)}
        allowFontScaling={false}
        allowTrailingMargin={false}
        onLinkPress={handleChatLinkPress}
        containerStyle={{ width: '100%', ...containerStyle }}
        markdownStyle={style}
        {...options}
      />
    );
  },
  (previous, next) =>
    previous.markdown === next.markdown && previous.markdownStyle === next.markdownStyle,
);
