import { type HeaderOptions, useNativeHeaderChrome } from '@/components/navigation/nativeHeader';
import { useTranslation } from '@/localization';

/**
 * How the inner screens of the settings are shown, in their own tab and under More. Web pages open
 * above the tabs from there.
 */
export function useSettingsScreens({
  withWebPage = false,
} = {}): [name: string, options: HeaderOptions][] {
  const { t } = useTranslation();
  const pushed: HeaderOptions = {
    ...useNativeHeaderChrome(),
    headerShown: true,
    headerBackButtonDisplayMode: 'minimal',
    animation: 'slide_from_right',
  };
  return [
    ['parents', { ...pushed, title: t('v3.parents.title') }],
    ['parent-invite', { ...pushed, title: t('v3.parentInvite.details.title') }],
    ['parent-invite-code', { ...pushed, title: '' }],
    [
      'edit-profile',
      { ...pushed, title: t('v3.profile.personalInformation.title'), headerBackTitle: '' },
    ],
    ['usage-stats', { ...pushed, title: t('v3.coaching.studentDetail.tabs.summary') }],
    ...(withWebPage ? [['webview', { ...pushed, title: '' }] as [string, HeaderOptions]] : []),
    ['referral', { presentation: 'modal', headerShown: false }],
  ];
}
