import remend from 'remend';
import { useMarkdownAccessibilityLabels } from './accessibilityLabels';
import { handleChatLinkPress } from './chatLinks';
import { MarkdownView } from './markdownView';
import { useChatMarkdownStyle } from './useChatMarkdownStyle';

const WITH_FORMULAS = { latexMath: true };

/** Closes what a text that is still growing has left open, so that it is drawn as it will look. */
export function completeMarkdown(markdown: string): string {
  return remend(markdown, { katex: true, inlineKatex: true, linkMode: 'text-only' });
}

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
