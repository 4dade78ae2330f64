import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import { cn } from '@/components/ui/cn';
import { Icon } from '@/components/ui/icon';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';

const GLYPHS = { back: ChevronLeft, forward: ChevronRight, score: CircleCheck };

interface ReviewControlProps {
  leadsTo: keyof typeof GLYPHS;
  label: string;
  /** Leaves the label to screen readers. */
  isNarrow: boolean;
  disabled?: boolean;
  onPress: () => void;
}

/** One step through a finished test. */
export function ReviewControl({ leadsTo, label, isNarrow, disabled, onPress }: ReviewControlProps) {
  const hasGlyphOfItsOwn = leadsTo !== 'score' || isNarrow;
  const glyph = <Icon as={hasGlyphOfItsOwn ? GLYPHS[leadsTo] : ChevronRight} strokeWidth={2} />;
  return (
    <Button
      variant="outline"
      size="lg"
      // Whoever leafs through presses quickly.
      dedupeMs={0}
      disabled={disabled}
      aria-label={label}
      onPress={onPress}
      className={cn(isNarrow ? 'w-1/5 px-0' : 'flex-1')}
    >
      {leadsTo === 'back' && glyph}
      {!isNarrow && <Text numberOfLines={1}>{label}</Text>}
      {leadsTo !== 'back' && glyph}
    </Button>
  );
}
