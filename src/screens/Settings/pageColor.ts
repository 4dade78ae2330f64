import type { PageColorToken } from '@/components/navigation/nativeHeader';

/** The colour of the settings' pages, which their headers share where headers have the page's. */
export const SETTINGS_PAGE_COLOR_TOKEN: PageColorToken = '--color-muted';
