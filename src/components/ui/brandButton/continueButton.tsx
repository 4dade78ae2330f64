import ArrowRight from 'lucide-react-native/icons/arrow-right';
import { Button, type ButtonProps } from './button';

interface ContinueButtonProps
  extends Pick<ButtonProps, 'onPress' | 'disabled' | 'loading' | 'accessibilityHint' | 'testID'> {
  title: string;
  showArrow?: boolean;
}

/** The button that takes a step flow forward. */
export function ContinueButton({ title, showArrow = true, ...props }: ContinueButtonProps) {
  return (
    <Button
      {...props}
      variant="neutral"
      size="lg"
      fullWidth
      rightIcon={showArrow ? <ArrowRight /> : undefined}
      style={{ height: 56 }}
    >
      {title}
    </Button>
  );
}
