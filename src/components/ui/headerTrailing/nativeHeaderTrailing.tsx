import { View } from 'react-native';
import { useThemePalette } from '@/utils/theme';
import { cn } from '../cn';
import { Text } from '../variantText';
import {
  type HeaderGroupItem,
  type HeaderSymbolItem,
  type HeaderTextItem,
  type HeaderTrailingConfig,
  isGroupMenu,
} from './config';
import { Glyph } from './glyph';
import { HeaderPressable } from './headerPressable';
import { MenuTrigger } from './menuTrigger';
import { StatsRow } from './statsRow';

/** Draws a header's trailing actions with the app's own views. */
export function NativeHeaderTrailing({ config }: { config: HeaderTrailingConfig }) {
  switch (config.type) {
    case 'symbolProminent':
      return <ProminentButton {...config} />;
    case 'symbol':
      return <SymbolButton {...config} />;
    case 'symbols2':
    case 'symbols3':
      return (
        <View className="flex-row items-center">
          {config.items.map((item, index) => (
            <GroupItem key={item.testID ?? index} item={item} />
          ))}
        </View>
      );
    case 'text':
    case 'textPrimary':
      return <TextButton {...config} isPrimary={config.type === 'textPrimary'} />;
    case 'menu':
      return <MenuTrigger item={config} />;
    case 'stats':
      return <StatsRow items={config.items} />;
    default:
      return null;
  }
}

const GroupItem = ({ item }: { item: HeaderGroupItem }) =>
  isGroupMenu(item) ? (
    <MenuTrigger item={{ ...item, label: '' }} glyphSize={22} />
  ) : (
    <SymbolButton {...item} />
  );

function ProminentButton({ icon, onPress, a11yLabel, testID }: HeaderSymbolItem) {
  const { primaryForeground } = useThemePalette();
  return (
    <HeaderPressable
      aria-label={a11yLabel}
      testID={testID}
      pressedOpacity={0.85}
      ripple={{ tone: 'onFilled', radius: 18 }}
      onPress={onPress}
      className="bg-primary size-9 items-center justify-center rounded-full"
    >
      <Glyph icon={icon} size={18} color={primaryForeground} />
    </HeaderPressable>
  );
}

function SymbolButton({ icon, onPress, a11yLabel, testID }: HeaderSymbolItem) {
  const { foreground } = useThemePalette();
  return (
    <HeaderPressable
      aria-label={a11yLabel}
      testID={testID}
      ripple={{ radius: 21 }}
      onPress={onPress}
      className="size-[42px] items-center justify-center rounded-full"
    >
      <Glyph icon={icon} size={22} color={foreground} />
    </HeaderPressable>
  );
}

interface TextButtonProps extends HeaderTextItem {
  /** The confirming action. */
  isPrimary: boolean;
}

function TextButton({
  label,
  a11yLabel = label,
  disabled,
  onPress,
  testID,
  isPrimary,
}: TextButtonProps) {
  return (
    <HeaderPressable
      aria-label={a11yLabel}
      testID={testID}
      disabled={disabled}
      disabledOpacity={0.5}
      ripple={{ radius: 22 }}
      onPress={onPress}
      className="min-h-11 justify-center rounded-full px-2"
    >
      <Text className={cn('text-[17px]', isPrimary && 'text-primary-text font-semibold')}>
        {label}
      </Text>
    </HeaderPressable>
  );
}
