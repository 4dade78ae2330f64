import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Text } from '../brandText';
import { rf } from '../fontScale';

interface FieldFrameProps {
  label?: string;
  /** Gives way to the error. */
  hint?: string;
  error?: string;
  errorTestID?: string;
  children: ReactNode;
}

/** What a form field has around it: its name above, a hint or an error below. */
export function FieldFrame({ label, hint, error, errorTestID, children }: FieldFrameProps) {
  const note = error || hint;
  return (
    <View className="gap-1.5">
      {label && (
        // The field itself speaks its name.
        <Text aria-hidden variant="medium" size="text-sm" style={{ lineHeight: rf(20) }}>
          {label}
        </Text>
      )}
      {children}
      {note && (
        <Text
          size="text-xs"
          testID={error ? errorTestID : undefined}
          className={error ? 'text-destructive-text' : 'text-muted-foreground'}
        >
          {note}
        </Text>
      )}
    </View>
  );
}
