import { View } from 'react-native';
import { cn } from './cn';

const MARGINS = { none: '', sm: 'my-2', md: 'my-4', lg: 'my-6' } as const;

interface DividerProps {
  spacing?: keyof typeof MARGINS;
}

export function Divider({ spacing = 'none' }: DividerProps) {
  return <View className={cn('bg-border-subtle h-px w-full', MARGINS[spacing])} />;
}

export default Divider;
