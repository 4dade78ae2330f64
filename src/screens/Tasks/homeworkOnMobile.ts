import { isIOS } from '@/platform/platformFacts';

/** Where homework is solved in the app; elsewhere it is on the web. */
const HOMEWORK_ON_MOBILE = { ios: true, android: true };

export const isHomeworkOnMobile = (): boolean => HOMEWORK_ON_MOBILE[isIOS ? 'ios' : 'android'];
