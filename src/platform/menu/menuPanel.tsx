import { type KeyboardEvent, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { loadSymbolFont, SYMBOL_FONT, symbolGlyph } from '@/platform/symbols';
import { actionTitle } from './actionTitle';
import { placeMenu } from './placement';
import type { MenuAction } from './types';

interface MenuSymbolProps {
  name: string;
  color?: MenuAction['imageColor'];
}

function MenuSymbol({ name, color = 'currentColor' }: MenuSymbolProps) {
  const [isFontLoaded, setIsFontLoaded] = useState(false);
  useEffect(() => {
    let current = true;
    // Without a connection the menu goes without its pictures.
    loadSymbolFont().then(
      () => current && setIsFontLoaded(true),
      () => {},
    );
    return () => {
      current = false;
    };
  }, []);
  return (
    <span
      aria-hidden
      className="size-6 shrink-0 text-2xl leading-none"
      style={{ fontFamily: SYMBOL_FONT, color: String(color) }}
    >
      {isFontLoaded ? symbolGlyph(name) : null}
    </span>
  );
}

const MARKS = {
  check: 'M5 12.5l4.5 4.5L19 7.5',
  forward: 'M9.5 6l6 6-6 6',
  back: 'M14.5 6l-6 6 6 6',
};

const Mark = ({ name }: { name: keyof typeof MARKS }) => (
  <svg viewBox="0 0 24 24" aria-hidden className="size-6 shrink-0">
    <path d={MARKS[name]} fill="none" stroke="currentColor" strokeWidth="2" />
  </svg>
);

const submenuOf = ({ subactions, displayInline }: MenuAction) =>
  subactions?.length && !displayInline ? subactions : undefined;

const ITEM_LOOK =
  'flex min-h-12 w-full cursor-pointer items-center gap-3 border-0 bg-transparent px-3 py-2 text-start font-sans text-base outline-none hover:bg-muted focus-visible:bg-accent active:bg-accent aria-disabled:cursor-default aria-disabled:bg-transparent aria-disabled:opacity-disabled';

interface ItemProps {
  action: MenuAction;
  onPick: (action: MenuAction) => void;
}

function Item({ action, onPick }: ItemProps) {
  const { image, imageColor, state, attributes } = action;
  const symbol = typeof image === 'object' ? image.android : undefined;
  return (
    <button
      type="button"
      data-action={action.id}
      {...(state === 'on'
        ? { role: 'menuitemcheckbox', 'aria-checked': true }
        : { role: 'menuitem' })}
      aria-disabled={attributes?.disabled}
      aria-haspopup={submenuOf(action) && 'menu'}
      className={`${ITEM_LOOK} ${attributes?.destructive ? 'text-destructive-text' : 'text-popover-foreground'}`}
      onClick={() => !attributes?.disabled && onPick(action)}
    >
      {symbol ? <MenuSymbol name={symbol} color={imageColor} /> : null}
      <span className="grow">{actionTitle(action)}</span>
      {state === 'on' ? <Mark name="check" /> : null}
      {submenuOf(action) ? <Mark name="forward" /> : null}
    </button>
  );
}

interface ItemsProps {
  actions: MenuAction[];
  onPick: (action: MenuAction) => void;
}

function Items({ actions, onPick }: ItemsProps) {
  return actions.map((action) => {
    if (action.attributes?.hidden) return null;
    if (!action.displayInline || !action.subactions) {
      return <Item key={action.id} action={action} onPick={onPick} />;
    }
    return (
      // biome-ignore lint/a11y/useSemanticElements: a fieldset is for forms
      <div
        key={action.id}
        role="group"
        aria-label={action.title || undefined}
        className="my-1 border-0 border-border border-y border-solid py-1 first:mt-0 first:border-t-0 first:pt-0 last:mb-0 last:border-b-0 last:pb-0 [&+&]:border-t-0 [&+&]:pt-0"
      >
        <Items actions={action.subactions} onPick={onPick} />
      </div>
    );
  });
}

function findAction(actions: MenuAction[], id: string): MenuAction | undefined {
  for (const action of actions) {
    const found =
      action.id === id ? action : action.subactions && findAction(action.subactions, id);
    if (found) return found;
  }
}

interface MenuPanelProps {
  title?: string;
  actions: MenuAction[];
  /** The menu stands at this element. */
  control: HTMLElement;
  onPick: (action: MenuAction) => void;
}

/** The open menu. A submenu takes the place of the level above it. */
export function MenuPanel({ title, actions, control, onPick }: MenuPanelProps) {
  const panel = useRef<HTMLDivElement>(null);
  const [openSubmenus, setOpenSubmenus] = useState<string[]>([]);
  const submenu = findAction(actions, openSubmenus.at(-1) ?? '');

  useLayoutEffect(() => {
    const place = () => {
      if (!panel.current) return;
      const { left, top } = placeMenu(
        control.getBoundingClientRect(),
        panel.current.getBoundingClientRect(),
        { width: window.innerWidth, height: window.innerHeight },
      );
      panel.current.style.translate = `${left}px ${top}px`;
    };
    const observer = new ResizeObserver(place);
    if (panel.current) observer.observe(panel.current);
    observer.observe(document.documentElement);
    return () => observer.disconnect();
  }, [control]);

  const items = () => [...(panel.current?.querySelectorAll('button') ?? [])];

  const leaveSubmenu = () => {
    const left = openSubmenus.at(-1);
    setOpenSubmenus(openSubmenus.slice(0, -1));
    requestAnimationFrame(() =>
      items()
        .find((item) => item.dataset.action === left)
        ?.focus(),
    );
  };

  const pick = (action: MenuAction) => {
    if (!submenuOf(action)) return onPick(action);
    setOpenSubmenus([...openSubmenus, action.id]);
    requestAnimationFrame(() => items()[1]?.focus());
  };

  const onKeyDown = (event: KeyboardEvent) => {
    const all = items();
    const focused = all.find((item) => item === document.activeElement);
    const at = focused ? all.indexOf(focused) : -1;
    const moves: Record<string, () => void> = {
      ArrowDown: () => all[(at + 1) % all.length]?.focus(),
      ArrowUp: () => all.at(at <= 0 ? -1 : at - 1)?.focus(),
      Home: () => all[0]?.focus(),
      End: () => all.at(-1)?.focus(),
      ArrowRight: () => focused?.ariaHasPopup && focused.click(),
      ArrowLeft: () => submenu && leaveSubmenu(),
    };
    const move = moves[event.key];
    if (!move) return;
    event.preventDefault();
    move();
  };

  return (
    <div
      ref={panel}
      role="menu"
      aria-label={submenu?.title || title || undefined}
      onKeyDown={onKeyDown}
      className="fixed top-0 left-0 max-h-[calc(100dvh-16px)] min-w-44 max-w-[min(320px,calc(100vw-16px))] overflow-y-auto rounded-md bg-popover py-2 shadow-lg outline-none"
    >
      {submenu ? (
        <button
          type="button"
          role="menuitem"
          aria-expanded
          className={`${ITEM_LOOK} font-sans-semibold text-muted-foreground`}
          onClick={leaveSubmenu}
        >
          <Mark name="back" />
          <span className="grow">{submenu.title}</span>
        </button>
      ) : null}
      <Items actions={submenu?.subactions ?? actions} onPick={pick} />
    </div>
  );
}
