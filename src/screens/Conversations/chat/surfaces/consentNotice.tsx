import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/components/ui/card';
import { TestIDs } from '@/components/ui/testIds';
import { Button } from '@/components/ui/variantButton';
import { Text } from '@/components/ui/variantText';
import { useUIStore } from '@/data/app/uiStore';
import { useTranslation } from '@/localization';

/** Tells the student that Vyo needs their consent, and where to give it. */
export function ConsentNotice() {
  const { t } = useTranslation();
  const openVyoDisclaimer = useUIStore((state) => state.openVyoDisclaimer);
  return (
    <Card testID={TestIDs.chat.consentNotice.root} className="w-full gap-2">
      <CardHeader>
        <CardTitle>{t('v3.aiDisclaimer.locked.title')}</CardTitle>
      </CardHeader>
      <CardContent className="gap-3">
        <CardDescription>{t('v3.aiDisclaimer.locked.description')}</CardDescription>
        <Button
          variant="outline"
          size="sm"
          testID={TestIDs.chat.consentNotice.action}
          onPress={() => openVyoDisclaimer()}
          className="w-full"
        >
          <Text>{t('v3.aiDisclaimer.locked.submit')}</Text>
        </Button>
      </CardContent>
    </Card>
  );
}
