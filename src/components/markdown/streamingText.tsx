import { useMarkdownAccessibilityLabels } from './accessibilityLabels';
import { handleChatLinkPress } from './chatLinks';
import { completeMarkdown } from './completeMarkdown';
import { MarkdownView } from './markdownView';
import { useChatMarkdownStyle } from './useChatMarkdownStyle';

const WITH_FORMULAS = { latexMath: true };

/** A markdown text that is still growing. */
export function StreamingText({ markdown }: { markdown: string }) {
  const markdownStyle = useChatMarkdownStyle();
  const accessibilityLabels = useMarkdownAccessibilityLabels(markdown, { streaming: true });
  return (
    <MarkdownView
      markdown={completeMarkdown(markdown)}
      flavor="github"
      md4cFlags={WITH_FORMULAS}
      markdownStyle={markdownStyle}
      accessibilityLabels={accessibilityLabels}
      allowFontScaling={false}
      allowTrailingMargin={false}
      streamingAnimation
      onLinkPress={handleChatLinkPress}
    />
  );
}
