export { acknowledgeAlert } from './acknowledgeAlert';
export {
  useAnnounceStatus,
  useIOSAnnouncement,
  useMountedStatusAnnouncement,
  useSpokenStatus,
} from './announcements';
export { isSearchableQuery, SEARCH_SETTLE_MS, useSettledQuery } from './settledQuery';
export { useAndroidNavBarClearance } from './useAndroidNavBarClearance';
export { useStepAnnouncement } from './useStepAnnouncement';
