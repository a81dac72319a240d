import { alertStack } from './alertStack';
import type { ShowAlert } from './types';

export type * from './types';

/** The browser's own alerts stop the page and know no buttons; the app draws them. */
export const BMAlert: ShowAlert = (title, message = null, buttons = [], options = {}) =>
  alertStack.push({ title, message, buttons, options });
