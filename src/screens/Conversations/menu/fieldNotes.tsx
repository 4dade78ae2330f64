import { View } from 'react-native';
import { useIOSAnnouncement } from '@/components/status';
import { cn } from '@/components/ui/cn';
import { spokenAs } from '@/components/ui/parts/spokenAs';
import { Text } from '@/components/ui/variantText';
import { useTranslation } from '@/localization';

/** How much of a field's room is used. */
export function CharacterCount({ count, max }: { count: number; max: number }) {
  const { t } = useTranslation();
  return (
    <Text
      {...spokenAs(t('v3.a11y.characterCount', { count, max }))}
      className="text-muted-foreground mt-1 self-end text-xs"
    >
      {`${count}/${max}`}
    </Text>
  );
}

/** The line under a field that says what is wrong; screen readers speak it when it appears. */
export function FieldError({ message, className }: { message?: string; className?: string }) {
  useIOSAnnouncement(message);
  return (
    <View aria-live="polite">
      {message ? (
        <Text className={cn('text-destructive-text mt-2 text-sm', className)}>{message}</Text>
      ) : null}
    </View>
  );
}
