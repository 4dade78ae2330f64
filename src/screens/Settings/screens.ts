export { EditProfileScreen } from './account/editProfileScreen';
export { SettingsScreen } from './account/settingsScreen';
export { ParentInviteCodeScreen } from './parents/parentInviteCodeScreen';
export { ParentInviteScreen } from './parents/parentInviteScreen';
export { ParentsScreen } from './parents/parentsScreen';
export { ReferralScreen } from './referral/referralScreen';
export { UsageStatsScreen } from './usage/usageStatsScreen';
export { WebModalScreen, WebViewScreen } from './webPage/webPageScreens';
