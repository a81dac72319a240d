/*
 * Sends one marketing event for a first launch, setting the flag in the state beforehand so that a
 * second dispatch sends nothing.
 */
import { marketing } from '../platform/marketing';
import { update } from '../state/global';
import type { AppThunk } from '../state/types';

export const trackFirstOpen = (): AppThunk => (dispatch, getState) => {
  const { seenIntro, isAppLaunchedBefore } = getState().global;
  if (seenIntro || isAppLaunchedBefore) return;
  dispatch(update({ name: 'isAppLaunchedBefore', value: true }));
  marketing.trackEvent('first-open', {}, false);
};
