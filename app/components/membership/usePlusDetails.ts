import { useEffect } from 'react';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import {
  bmPlusDescriptionsSelector,
  isBmPlusStatusKnownSelector,
} from '../../state/bmPlusSelectors';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

/** For what offers the membership: asks for what is lacking, and says whether all of it is there. */
export function usePlusDetails() {
  const dispatch = useDispatch();
  const isKnown = useSelector(
    (state) => Boolean(bmPlusDescriptionsSelector(state)) && isBmPlusStatusKnownSelector(state),
  );
  const isOnline = useSelector(onlineStateSelector);
  // Also when the connection is back.
  useEffect(() => {
    if (!isKnown && isOnline) dispatch(fetchBmPlusDetails());
  }, [isKnown, isOnline, dispatch]);
  return isKnown;
}
