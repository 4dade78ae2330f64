import './page.css';
import { type CSSProperties, memo, useMemo } from 'react';
import type { EnrichedMarkdownTextProps } from 'react-native-enriched-markdown';
import { useTranslation } from '@/localization';
import { cutNesting } from '../cutNesting';
import { latexToSpeech } from '../latexToSpeech';
import { mathSpeechWords } from '../mathSpeechWords';
import { type MarkdownNode, type Page, PageNode, textBlock } from './pageNode';
import { usePageTools } from './pageTools';
import type { PictureProps } from './pictures';

export { prepareMarkdown, useMarkdownReady } from './pageTools';

export const KEEPS_FIRST_MARGIN = false;

/** Takes its part as text: while an answer grows, only the part that changes is drawn again. */
const Block = memo(function Block({ source, page }: { source: string; page: Page }) {
  const node = useMemo<MarkdownNode>(() => JSON.parse(source), [source]);
  return <PageNode node={node} page={page} />;
});

/** Markdown as elements of the page, which can be found, zoomed and read aloud. */
export function MarkdownView({
  markdown,
  md4cFlags,
  markdownStyle = {},
  containerStyle,
  selectable = true,
  testID,
  onLinkPress,
  isOwnText = false,
}: EnrichedMarkdownTextProps & PictureProps) {
  const { t } = useTranslation();
  const tools = usePageTools();

  const blocks = useMemo(
    () =>
      tools?.parse(cutNesting(markdown), md4cFlags).children?.map((node) => JSON.stringify(node)),
    [tools, markdown, md4cFlags],
  );
  const page = useMemo<Page | undefined>(() => {
    if (!tools) return undefined;
    const words = mathSpeechWords(t);
    const speak = (latex: string) => latexToSpeech(latex, words);
    return { style: markdownStyle, katex: tools.katex, t, speak, onLinkPress, isOwnText };
  }, [tools, markdownStyle, t, onLinkPress, isOwnText]);

  if (tools === undefined) return null;
  return (
    <div
      className="markdown"
      data-testid={testID}
      style={{ ...(containerStyle as CSSProperties), userSelect: selectable ? undefined : 'none' }}
    >
      {page ? (
        blocks?.map((source, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a text grows at its end.
          <Block key={index} source={source} page={page} />
        ))
      ) : (
        <p style={{ ...textBlock(markdownStyle.paragraph), whiteSpace: 'pre-wrap' }}>{markdown}</p>
      )}
    </div>
  );
}
