import { BrowserHeader } from './browserHeader';
import type { StackHeaderOptions } from './types';

/**
 * The router's own header always draws a back arrow in the browser, and its search field can't be
 * steered, so the browser gets one of ours that reads the same options.
 */
export const stackHeader: StackHeaderOptions = { header: (props) => <BrowserHeader {...props} /> };
