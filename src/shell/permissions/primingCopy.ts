import type { Translate, TranslationKey } from '@/localization';
import { isIOS } from '@/platform/platformFacts';
import type { PermissionKind } from '@/services/permissions';

export interface PrimingLabels {
  explain: { title: string; description: string; allow: string; decline?: string };
  refused: { title: string; description: string; openSettings: string; dismiss: string };
}

interface PrimingCopyKeys {
  explainTitle: TranslationKey;
  explainDescription: TranslationKey;
  refusedTitle: TranslationKey;
  refusedDescription: TranslationKey;
}

type CopyGroup =
  | 'tracking'
  | 'cameraCapture'
  | 'cameraComposer'
  | 'opticalForm'
  | 'photoLibraryCapture'
  | 'photoLibraryComposer';

const groupKeys = (group: CopyGroup): PrimingCopyKeys => ({
  explainTitle: `v3.permissionPriming.${group}.explainTitle`,
  explainDescription: `v3.permissionPriming.${group}.explainDescription`,
  refusedTitle: `v3.permissionPriming.${group}.refusedTitle`,
  refusedDescription: `v3.permissionPriming.${group}.refusedDescription`,
});

const notificationKeys = (moment: 'valueMoment' | 'afterAuth'): PrimingCopyKeys => ({
  explainTitle: `v3.permissionPriming.notifications.${moment}Title`,
  explainDescription: `v3.permissionPriming.notifications.${moment}Description`,
  refusedTitle: 'v3.permissionPriming.notifications.refusedTitle',
  refusedDescription: 'v3.permissionPriming.notifications.refusedDescription',
});

/** What is said depends on what the student was about to do. */
export function primingCopyKeys(kind: PermissionKind, entryPoint: string): PrimingCopyKeys {
  const isComposer = entryPoint === 'composer';
  switch (kind) {
    case 'tracking':
      return groupKeys('tracking');
    case 'notifications':
      return notificationKeys(entryPoint === 'conversation' ? 'valueMoment' : 'afterAuth');
    case 'photoLibrary':
      return groupKeys(isComposer ? 'photoLibraryComposer' : 'photoLibraryCapture');
    case 'camera':
      if (entryPoint === 'opticalForm') return groupKeys('opticalForm');
      return groupKeys(isComposer ? 'cameraComposer' : 'cameraCapture');
  }
}

export function getPrimingLabels(
  t: Translate,
  kind: PermissionKind,
  entryPoint: string,
  { refusedDismiss = t('v3.common.continue') }: { refusedDismiss?: string } = {},
): PrimingLabels {
  const keys = primingCopyKeys(kind, entryPoint);
  // Apple wants its own question to follow in any case, and to be the only one that can be refused.
  const buttons =
    kind === 'tracking' || isIOS
      ? { allow: t('v3.common.continue') }
      : {
          allow: t('v3.permissionPriming.common.allow'),
          decline: t('v3.permissionPriming.common.notNow'),
        };
  return {
    explain: { title: t(keys.explainTitle), description: t(keys.explainDescription), ...buttons },
    refused: {
      title: t(keys.refusedTitle),
      description: t(keys.refusedDescription),
      openSettings: t('v3.common.openSettings'),
      dismiss: refusedDismiss,
    },
  };
}
