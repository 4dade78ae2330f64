import type { PropsWithChildren } from 'react';
import { View } from 'react-native';
import { cn } from './cn';

export function ButtonGroupContainer({ children }: PropsWithChildren) {
  return <View className="gap-4 my-0">{children}</View>;
}

interface CenteredContentProps extends PropsWithChildren {
  horizontal?: boolean;
  paddingHorizontal?: boolean;
}

export function CenteredContent({
  children,
  horizontal = true,
  paddingHorizontal = true,
}: CenteredContentProps) {
  return (
    <View
      className={cn(
        'flex-1 justify-center',
        horizontal && 'items-center',
        paddingHorizontal && 'px-2',
      )}
    >
      {children}
    </View>
  );
}
