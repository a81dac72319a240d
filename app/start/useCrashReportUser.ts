import { useEffect, useRef } from 'react';
import { shallowEqual } from 'react-redux';
import { crashReports } from '../platform/crashReports';
import { device } from '../platform/device';
import { useSelector } from '../state/hooks';
import type { RootState } from '../state/types';

const inputsSelector = ({ global, globalTemporary, user }: RootState) => ({
  customerId: user.user?.customerId,
  user: user.user,
  seenIntro: global.seenIntro,
  isStoreLoaded: global.isStoreLoaded,
  appVersion: global.appVersion,
  language: global.language,
  isPersistentLoaded: globalTemporary.isPersistentLoaded,
  isChatOpened: globalTemporary.isChatOpened,
});

/**
 * A login marks the reports that follow it with the customer's number; from the next change of
 * the root's state on they carry the device's again.
 */
export function useCrashReportUser() {
  const inputs = useSelector(inputsSelector, shallowEqual);
  const known = useRef<typeof inputs.customerId>(undefined);

  useEffect(() => {
    const isLogin = !known.current && !!inputs.customerId;
    known.current = inputs.customerId;
    let isCurrent = true;
    if (isLogin) crashReports.setUserId(String(inputs.customerId));
    else device.getUniqueId().then((id) => isCurrent && crashReports.setUserId(id));
    return () => {
      isCurrent = false;
    };
  }, [inputs]);
}
