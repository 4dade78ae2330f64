import { createContext, type ReactNode, useContext, useRef, useState } from 'react';
import { View } from 'react-native';
import { useTwoPageActive, useTwoPageCrease } from './twoPageWindow';

/** Room between a page's content and the fold. */
const CREASE_SPACE = 16;

const InsidePageContext = createContext(false);

/** The width of a split row's left page, undefined until measured; null where nothing is split. */
const LeftPageWidthContext = createContext<number | undefined | null>(null);

type WithChildren = { children: ReactNode };

/** Whether a `TwoPage` drawn here would show its two pages side by side. */
export function useTwoPageSplit(): boolean {
  const isInsidePage = useContext(InsidePageContext);
  return useTwoPageActive() && !isInsidePage;
}

function PageRow({ children }: WithChildren) {
  const crease = useTwoPageCrease();
  const row = useRef<View>(null);
  const [left, setLeft] = useState<number>();
  return (
    <LeftPageWidthContext value={left === undefined ? undefined : crease - left}>
      <View
        ref={row}
        className="flex-1 flex-row"
        style={{ opacity: left === undefined ? 0 : 1 }}
        onLayout={() => row.current?.measureInWindow((x) => setLeft(x))}
      >
        {children}
      </View>
    </LeftPageWidthContext>
  );
}

function LeftPage({ children }: WithChildren) {
  const width = useContext(LeftPageWidthContext);
  if (width === null) return children;
  const size = width === undefined ? { flex: 1 } : { width };
  return (
    <InsidePageContext value={true}>
      <View style={[size, { paddingEnd: CREASE_SPACE }]}>{children}</View>
    </InsidePageContext>
  );
}

function RightPage({ children }: WithChildren) {
  if (useContext(LeftPageWidthContext) === null) return children;
  return (
    <InsidePageContext value={true}>
      <View style={{ flex: 1, paddingStart: CREASE_SPACE }}>{children}</View>
    </InsidePageContext>
  );
}

function TwoPageRoot({ children }: WithChildren) {
  const isSplit = useTwoPageSplit();
  if (isSplit) return <PageRow>{children}</PageRow>;
  return <LeftPageWidthContext value={null}>{children}</LeftPageWidthContext>;
}

/** Two pages on either side of the window's fold; one after the other where there is none. */
export const TwoPage = Object.assign(TwoPageRoot, { Left: LeftPage, Right: RightPage });
