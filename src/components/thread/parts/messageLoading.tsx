import { View } from 'react-native';
import { useTranslation } from '@/localization';
import { ShimmerText } from './shimmerText';

/** For threads whose wait has no words of its own. */
export function MessageLoading() {
  const { t } = useTranslation();
  return (
    <View
      accessible
      aria-label={t('v3.a11y.generatingResponse')}
      aria-busy
      aria-live="polite"
      className="w-[120px]"
    >
      <ShimmerText text="Thinking..." />
    </View>
  );
}
