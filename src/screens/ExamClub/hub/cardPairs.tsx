import { Children, type ReactNode } from 'react';
import { View } from 'react-native';

/** For the cards of a pair: the lower one grows as high as its neighbour. */
export const CARD_PAIR_TILE = 'grow';

interface CardPairsProps {
  /** Whether there is room for two cards side by side. */
  twoUp: boolean;
  children: ReactNode;
}

/** Cards one below the other, or in rows of two; a last one alone keeps half of the width. */
export function CardPairs({ twoUp, children }: CardPairsProps) {
  const cards = Children.toArray(children);
  if (!twoUp) return cards;
  return cards.map((card, index) => {
    if (index % 2 > 0) return null;
    return (
      // biome-ignore lint/suspicious/noArrayIndexKey: a row is its place
      <View key={index} className="flex-row gap-3">
        <View className="min-w-0 flex-1">{card}</View>
        <View className="min-w-0 flex-1">{cards[index + 1]}</View>
      </View>
    );
  });
}
