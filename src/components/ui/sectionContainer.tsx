import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from './brandText';
import { Divider } from './divider';
import { Separated } from './parts/separated';

interface SectionContainerProps {
  title?: string;
  testID?: string;
  children?: ReactNode;
}

/** A card of menu rows under an optional title. */
export function SectionContainer({ title, testID, children }: SectionContainerProps) {
  return (
    <View testID={testID} className="mb-6">
      {title ? (
        <Text
          role="heading"
          variant="medium"
          className="text-muted-foreground mb-2 ms-1"
          style={{ letterSpacing: 0.5 }}
        >
          {title}
        </Text>
      ) : null}
      <View className="bg-surface-base overflow-hidden rounded-lg">
        <SectionRows>{children}</SectionRows>
      </View>
    </View>
  );
}

/** Rows with lines between them: those of a section, or some that a component of its own draws. */
export const SectionRows = ({ children }: { children?: ReactNode }) => (
  <Separated
    by={
      <View className="ms-4">
        <Divider />
      </View>
    }
  >
    {children}
  </Separated>
);
