import type { BottomTabBarProps } from 'expo-router/js-tabs';
import { useWindowDimensions, View } from 'react-native';
import { TAB_BAR_HEIGHT } from '@/components/navigation/tabRoot/tabBarGeometry';
import { Text } from '@/components/ui/brandText';
import { cn } from '@/components/ui/cn';
import { PlatformIcon } from '@/components/ui/platformIcon';
import { Pressable } from '@/components/ui/pressable';
import { isIOS } from '@/platform/platformFacts';
import { type AppScreen, PRESENTATIONS } from '../launch/presentedRoutes';
import { isTabScreenMoving } from './tabRootStack';

/** How the selected tab stands out. */
const SELECTED = isIOS
  ? { pill: '', icon: 'text-primary', label: 'text-primary' }
  : {
      pill: 'bg-primary-subtle',
      icon: 'text-primary-subtle-foreground',
      label: 'text-foreground',
    };

const LABEL_SIZE = 12;
const SMALLEST_LABEL_SIZE = 10;
/** How wide a letter is on average, as a share of the text's size. */
const LETTER_WIDTH = 0.5;

/** The labels stand in equal columns and share the size in which the longest fits. */
function labelSizeFor(labels: readonly string[], barWidth: number): number {
  const letters = Math.max(...labels.map(({ length }) => length));
  const fitting = (barWidth / labels.length - 2) / (letters * LETTER_WIDTH);
  return Math.min(LABEL_SIZE, Math.max(SMALLEST_LABEL_SIZE, fitting));
}

export type TabBarItem = {
  /** The route of the tab. */
  name: string;
  label: string;
  sf: string;
  sfFilled?: string;
  /** Android's name of the symbol. */
  md: string;
  badge?: string;
};

type TabBarProps = Pick<BottomTabBarProps, 'state' | 'navigation' | 'insets'> & {
  items: TabBarItem[];
  /** A press on the tab that is selected already leaves its stack as it is. */
  keepsStack: boolean;
};

/**
 * Whether a page lies above the tabs: the bar can be pressed then only while that is being swiped
 * away. A sheet may lie there that iOS has never shown; a press takes it away.
 */
function isBelowPage(navigation: TabBarProps['navigation']): boolean {
  const above = navigation.getParent()?.getState();
  const front = above?.routes[above.index]?.name as AppScreen | undefined;
  return front !== undefined && front !== '(tabs)' && PRESENTATIONS[front] === 'page';
}

export function TabBar({ state, navigation, insets, items, keepsStack }: TabBarProps) {
  const { width } = useWindowDimensions();
  const selected = state.routes[state.index]?.name;
  const labels = items.map(({ label }) => label);
  const labelSize = labelSizeFor(labels, width - insets.left - insets.right);

  const press = (name: string) => {
    const route = state.routes.find((candidate) => candidate.name === name);
    if (!route) return;
    const isSelected = name === selected;
    if (isSelected && keepsStack) return;
    // A screen that the script removes while iOS still moves it stays in front unseen and takes all
    // touches.
    if (isIOS && (isSelected ? isTabScreenMoving() : isBelowPage(navigation))) return;
    const event = navigation.emit({
      type: 'tabPress',
      target: route.key,
      canPreventDefault: true,
    });
    if (!isSelected && !event.defaultPrevented) navigation.navigate(route.name, route.params);
  };

  return (
    <View
      role="tablist"
      className="bg-background flex-row justify-center"
      style={{
        height: TAB_BAR_HEIGHT + insets.bottom,
        paddingBottom: insets.bottom,
        paddingLeft: insets.left,
        paddingRight: insets.right,
      }}
    >
      {items.map((item) => (
        <TabBarButton
          key={item.name}
          item={item}
          isSelected={item.name === selected}
          labelSize={labelSize}
          onPress={() => press(item.name)}
        />
      ))}
    </View>
  );
}

type TabBarButtonProps = {
  item: TabBarItem;
  isSelected: boolean;
  labelSize: number;
  onPress: () => void;
};

function TabBarButton({ item, isSelected, labelSize, onPress }: TabBarButtonProps) {
  return (
    <Pressable
      role="tab"
      aria-selected={isSelected}
      aria-label={item.badge ? `${item.label}, ${item.badge}` : item.label}
      className="max-w-40 flex-1 items-center gap-1 rounded-2xl pt-1.5 web:-outline-offset-2"
      pressGuardMs={0}
      onPress={onPress}
    >
      <View
        className={cn(
          'h-8 w-14 items-center justify-center rounded-full',
          isSelected && SELECTED.pill,
        )}
      >
        <PlatformIcon
          ios={(isSelected && item.sfFilled) || item.sf}
          android={item.md}
          size={22}
          className={isSelected ? SELECTED.icon : 'text-muted-foreground'}
        />
        {item.badge && <TabBarBadge text={item.badge} />}
      </View>
      <Text
        size="text-xs"
        variant="medium"
        numberOfLines={1}
        androidPaddingCompensation={false}
        className={isSelected ? SELECTED.label : 'text-muted-foreground'}
        style={{ fontSize: labelSize }}
      >
        {item.label}
      </Text>
    </Pressable>
  );
}

function TabBarBadge({ text }: { text: string }) {
  return (
    <View className="bg-destructive absolute top-0 left-8 h-4 min-w-4 items-center justify-center rounded-full px-1">
      <Text
        variant="semibold"
        androidPaddingCompensation={false}
        className="text-destructive-foreground"
        style={{ fontSize: 10 }}
      >
        {text}
      </Text>
    </View>
  );
}
