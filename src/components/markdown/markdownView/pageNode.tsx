import { type CSSProperties, type ReactNode, useMemo, useState } from 'react';
import type { LinkPressEvent, MarkdownStyle } from 'react-native-enriched-markdown';
import type { parseMarkdownSync } from 'react-native-enriched-markdown/lib/module/web/parseMarkdown';
import type { Translate } from '@/localization';
import { hostOf } from '@/utils/webViewSource';
import type { PageTools } from './pageTools';
import { loadsByItself, type PictureProps } from './pictures';

export type MarkdownNode = ReturnType<typeof parseMarkdownSync>;

/** What every part of a text needs to be drawn. */
export type Page = PictureProps & {
  style: MarkdownStyle;
  katex: PageTools['katex'];
  t: Translate;
  speak: (latex: string) => string;
  onLinkPress?: (event: LinkPressEvent) => void;
};

type TextBlock = NonNullable<MarkdownStyle['paragraph']>;

export const textBlock = (entry: TextBlock = {}): CSSProperties => ({
  color: entry.color,
  fontFamily: entry.fontFamily,
  fontSize: entry.fontSize,
  fontWeight: entry.fontWeight as CSSProperties['fontWeight'],
  lineHeight: entry.lineHeight && `${entry.lineHeight}px`,
  marginTop: entry.marginTop,
  marginBottom: entry.marginBottom,
  textAlign: entry.textAlign === 'auto' ? undefined : entry.textAlign,
});

const line = (width = 0, color = 'transparent') => `${width}px solid ${color}`;

const textOf = (node: MarkdownNode): string =>
  node.content ?? node.children?.map(textOf).join('') ?? '';

/** What a picture shows is said in words when it can't be loaded, or waits for a press. */
function Picture({ url = '', alt, page }: { url?: string; alt: string; page: Page }) {
  // Their addresses, since another picture may stand here once the text has grown.
  const [failed, setFailed] = useState<string>();
  const [pressed, setPressed] = useState<string>();
  if (url === failed) return <em>{alt}</em>;
  if (page.isOwnText || loadsByItself(url) || url === pressed) {
    return <img src={url} alt={alt} loading="lazy" onError={() => setFailed(url)} />;
  }
  return (
    <button
      type="button"
      onClick={(event) => {
        // It may stand in a link.
        event.preventDefault();
        event.stopPropagation();
        setPressed(url);
      }}
    >
      {alt}
      <small>{page.t('v3.chat.markdown.showImage', { host: hostOf(url) })}</small>
    </button>
  );
}

function Formula({ node, page, isDisplay }: NodeProps & { isDisplay: boolean }) {
  const { katex, speak, style } = page;
  const latex = textOf(node).trim();
  const markup = useMemo(
    () =>
      katex.renderToString(latex, {
        displayMode: isDisplay,
        output: 'html',
        strict: false,
        throwOnError: false,
        errorColor: 'inherit',
      }),
    [katex, latex, isDisplay],
  );
  const { backgroundColor, color, marginTop, marginBottom, textAlign } = style.math ?? {};
  return (
    <span
      role="math"
      aria-label={speak(latex)}
      className={isDisplay ? 'markdown-formula' : undefined}
      style={
        isDisplay
          ? { backgroundColor, color, marginTop, marginBottom, textAlign }
          : { color: style.inlineMath?.color }
      }
      // biome-ignore lint/security/noDangerouslySetInnerHtml: the formula's markup escapes its source.
      dangerouslySetInnerHTML={{ __html: markup }}
    />
  );
}

function Link({ node, page, children }: NodeProps & { children: ReactNode }) {
  const url = node.attributes?.url ?? '';
  const { link = {} } = page.style;
  return (
    <a
      href={url}
      style={{
        color: link.color,
        fontFamily: link.fontFamily,
        textDecoration: link.underline ? 'underline' : 'none',
      }}
      onClick={(event) => {
        event.preventDefault();
        page.onLinkPress?.({ url });
      }}
    >
      {children}
    </a>
  );
}

function ListItem({ node, page, children }: NodeProps & { children: ReactNode }) {
  const { isTask, taskChecked } = node.attributes ?? {};
  const { list, taskList } = page.style;
  return (
    <li style={{ marginTop: list?.itemSpacing, listStyle: isTask && 'none' }}>
      {isTask ? (
        <input
          type="checkbox"
          defaultChecked={taskChecked === 'true'}
          aria-label={textOf(node)}
          style={{ accentColor: taskList?.checkedColor }}
        />
      ) : null}
      {children}
    </li>
  );
}

type NodeProps = { node: MarkdownNode; page: Page };

/** A browser gives up on a page whose elements lie thousands deep. */
const MAX_DEPTH = 40;

/** One part of a parsed text, as the page's own elements. */
export function PageNode({ node, page, depth = 0 }: NodeProps & { depth?: number }): ReactNode {
  if (depth > MAX_DEPTH) return textOf(node);
  const { style } = page;
  const { attributes = {} } = node;
  const children = node.children?.map((child, index) => (
    // biome-ignore lint/suspicious/noArrayIndexKey: a text's parts have no other identity.
    <PageNode key={index} node={child} page={page} depth={depth + 1} />
  ));

  switch (node.type) {
    case 'Text':
      return node.content;
    case 'SoftBreak':
      return ' ';
    case 'LineBreak':
      return <br />;
    case 'Paragraph':
      // In a list without blank lines.
      return 'tight' in attributes ? (
        children
      ) : (
        <p style={textBlock(style.paragraph)}>{children}</p>
      );
    case 'Heading': {
      const Heading = `h${attributes.level ?? 1}` as 'h1';
      return <Heading style={textBlock(style[Heading])}>{children}</Heading>;
    }
    case 'Strong': {
      const { color, fontFamily, fontWeight } = style.strong ?? {};
      return <strong style={{ color, fontFamily, fontWeight }}>{children}</strong>;
    }
    case 'Emphasis':
      return <em style={style.em}>{children}</em>;
    case 'Strikethrough':
      return <s style={{ textDecorationColor: style.strikethrough?.color }}>{children}</s>;
    case 'Link':
      return (
        <Link node={node} page={page}>
          {children}
        </Link>
      );
    case 'Code': {
      const { borderColor, ...code } = style.code ?? {};
      return <code style={{ ...code, border: line(1, borderColor) }}>{children}</code>;
    }
    case 'CodeBlock': {
      const { backgroundColor, borderColor, borderRadius, borderWidth, padding } =
        style.codeBlock ?? {};
      const border = line(borderWidth, borderColor);
      return (
        <pre
          style={{
            ...textBlock(style.codeBlock),
            backgroundColor,
            border,
            borderRadius,
            padding,
          }}
        >
          {children}
        </pre>
      );
    }
    case 'Blockquote':
    case 'Admonition': {
      const { backgroundColor, borderColor, borderWidth, gapWidth } = style.blockquote ?? {};
      return (
        <blockquote
          style={{
            ...textBlock(style.blockquote),
            backgroundColor,
            borderInlineStart: line(borderWidth, borderColor),
            paddingInlineStart: gapWidth,
          }}
        >
          {children}
        </blockquote>
      );
    }
    case 'UnorderedList':
      return <ul style={textBlock(style.list)}>{children}</ul>;
    case 'OrderedList':
      return (
        <ol
          start={'start' in attributes ? Number(attributes.start) : undefined}
          style={textBlock(style.list)}
        >
          {children}
        </ol>
      );
    case 'ListItem':
      return (
        <ListItem node={node} page={page}>
          {children}
        </ListItem>
      );
    case 'ThematicBreak': {
      const { color, height, ...margins } = style.thematicBreak ?? {};
      return <hr style={{ ...margins, borderTop: line(height, color) }} />;
    }
    case 'Table': {
      const { borderColor, borderRadius, borderWidth } = style.table ?? {};
      return (
        <div
          className="markdown-table"
          style={{
            ...textBlock(style.table),
            border: line(borderWidth, borderColor),
            borderRadius,
          }}
        >
          <table>{children}</table>
        </div>
      );
    }
    case 'TableHead':
      return (
        <thead
          style={{
            backgroundColor: style.table?.headerBackgroundColor,
            color: style.table?.headerTextColor,
            fontFamily: style.table?.headerFontFamily,
          }}
        >
          {children}
        </thead>
      );
    case 'TableBody':
      return <tbody>{children}</tbody>;
    case 'TableRow':
      return <tr>{children}</tr>;
    case 'TableHeaderCell':
    case 'TableCell': {
      const { cellPaddingHorizontal = 0, cellPaddingVertical = 0 } = style.table ?? {};
      const Cell = node.type === 'TableCell' ? 'td' : 'th';
      return (
        <Cell
          style={{
            padding: `${cellPaddingVertical}px ${cellPaddingHorizontal}px`,
            textAlign: attributes.align === 'default' ? 'start' : attributes.align,
          }}
        >
          {children}
        </Cell>
      );
    }
    case 'LatexMathInline':
      return <Formula node={node} page={page} isDisplay={false} />;
    case 'LatexMathDisplay':
      return <Formula node={node} page={page} isDisplay />;
    case 'Image':
      return <Picture url={attributes.url} alt={textOf(node)} page={page} />;
    default:
      return children;
  }
}
