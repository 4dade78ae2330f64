import { i18n } from '@/localization';
import { device } from '@/platform/device';
import { isIOS } from '@/platform/platformFacts';
import { openStorePage } from '@/platform/storeListing';
import { showSystemAlert } from '@/platform/systemAlert';
import { openStudentWeb } from '@/utils/webOrigins';

type Level = 'soft' | 'force';

const LEVELS = new Map<string | null | undefined, Level>([
  ['1', 'soft'],
  ['2', 'force'],
]);

/** Each level prompts once per process, and nothing follows a forced update. */
let shownLevel: Level | undefined;

function openStoreListing() {
  if (device.storeId) void openStorePage(device.storeId);
}

/** Apple gives an app its id when it is first put into the store. */
const updateButton = (onPress: () => void) =>
  isIOS && !device.storeId ? [] : [{ text: i18n.t('v3.appUpdate.updateCta'), onPress }];

/** Comes back after every press and every other alert: this version must not be used any longer. */
function showForcedUpdate() {
  const pressing = (open: () => void) => () => {
    open();
    showForcedUpdate();
  };
  const description = i18n.t('v3.appUpdate.forceDescription');
  const hint = i18n.t('v3.appUpdate.unsupportedDeviceHint');
  showSystemAlert(
    i18n.t('v3.appUpdate.title'),
    `${description}\n\n${hint}`,
    [
      ...updateButton(pressing(openStoreListing)),
      { text: i18n.t('v3.common.openOnWeb'), onPress: pressing(() => openStudentWeb()) },
    ],
    { cancelable: false, onDismiss: showForcedUpdate },
  );
}

function showSuggestedUpdate() {
  showSystemAlert(
    i18n.t('v3.appUpdate.title'),
    i18n.t('v3.appUpdate.softDescription'),
    [{ text: i18n.t('v3.appUpdate.laterCta'), style: 'cancel' }, ...updateButton(openStoreListing)],
    { cancelable: false },
  );
}

/** Acts on the "x-client-update" header, with which the server tells an outdated app to update. */
export function reportClientUpdate(header: string | null | undefined) {
  const level = LEVELS.get(header);
  if (!level || shownLevel === 'force' || shownLevel === level) return;
  shownLevel = level;
  if (level === 'force') showForcedUpdate();
  else showSuggestedUpdate();
}
