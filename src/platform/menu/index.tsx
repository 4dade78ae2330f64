import { MenuView as PhoneMenuView } from '@expo/ui/community/menu';
import { renderToImageAsync } from 'expo-font';
import { type ComponentProps, useEffect, useState } from 'react';
import type { ImageSourcePropType } from 'react-native';
import { useUniwind } from 'uniwind';
import { isIOS } from '@/platform/platformFacts';
import { loadSymbolFont, SYMBOL_FONT, symbolGlyph } from '@/platform/symbols';
import { actionTitle } from './actionTitle';
import type { MenuAction, MenuViewProps } from './types';

export type {
  MenuAction,
  MenuImage,
  MenuPressEvent,
  MenuViewHandle,
  MenuViewProps,
} from './types';

type PhoneAction = ComponentProps<typeof PhoneMenuView>['actions'][number];
type IosImage = Extract<PhoneAction['image'], string>;

const SYMBOL_SIZE = 24;

/** Android's menus take pictures, not font glyphs: each symbol is drawn once and kept. */
const symbolPictures = new Map<string, ImageSourcePropType>();

async function drawSymbol(name: string): Promise<void> {
  const glyph = symbolGlyph(name);
  if (!glyph) return;
  await loadSymbolFont();
  const picture = await renderToImageAsync(glyph, {
    fontFamily: SYMBOL_FONT,
    size: SYMBOL_SIZE,
    lineHeight: SYMBOL_SIZE,
    color: 'black',
  });
  symbolPictures.set(name, picture);
}

const symbolsOf = (actions: MenuAction[]): string[] =>
  actions.flatMap(({ image, subactions }) => [
    ...(typeof image === 'object' && image.android ? [image.android] : []),
    ...symbolsOf(subactions ?? []),
  ]);

function useSymbolPictures(actions: MenuAction[]): ReadonlyMap<string, ImageSourcePropType> {
  const names = isIOS ? '' : [...new Set(symbolsOf(actions))].join(' ');
  const [pictures, setPictures] =
    useState<ReadonlyMap<string, ImageSourcePropType>>(symbolPictures);
  useEffect(() => {
    const missing = names.split(' ').filter((name) => name && !symbolPictures.has(name));
    if (missing.length === 0) return;
    let current = true;
    // A symbol that can't be drawn leaves its action without a picture.
    Promise.allSettled(missing.map(drawSymbol)).then(() => {
      if (current) setPictures(new Map(symbolPictures));
    });
    return () => {
      current = false;
    };
  }, [names]);
  return pictures;
}

function toPhoneAction(
  action: MenuAction,
  pictures: ReadonlyMap<string, ImageSourcePropType>,
): PhoneAction {
  const { description, image, subactions, state, ...rest } = action;
  const names = typeof image === 'string' ? { ios: image } : image;
  return {
    ...rest,
    // On iOS whatever may be ticked is drawn as a switch, which is never red.
    state: isIOS && state === 'off' ? undefined : state,
    title: actionTitle(action),
    image: isIOS ? (names?.ios as IosImage | undefined) : pictures.get(names?.android ?? ''),
    subactions: subactions?.map((subaction) => toPhoneAction(subaction, pictures)),
  };
}

export function MenuView({ actions, ...props }: MenuViewProps) {
  const pictures = useSymbolPictures(actions);
  const { theme } = useUniwind();
  return (
    <PhoneMenuView
      {...props}
      colorScheme={theme === 'dark' ? 'dark' : 'light'}
      actions={actions.map((action) => toPhoneAction(action, pictures))}
    />
  );
}
