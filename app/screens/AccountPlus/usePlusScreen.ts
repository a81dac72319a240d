import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { bmPlusDescriptionsSelector, isBmPlusEnabledSelector } from '../../state/bmPlusSelectors';
import { onlineStateSelector } from '../../state/globalSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

/** A page of the membership asks for what it lacks, and goes where there is no membership. */
export function usePlusScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isMissing = useSelector((state) => !bmPlusDescriptionsSelector(state));
  const isGone = useSelector((state) => isBmPlusEnabledSelector(state) === false);
  const isOnline = useSelector(onlineStateSelector);
  // Also when the connection is back.
  useEffect(() => {
    if (isMissing && isOnline) dispatch(fetchBmPlusDetails());
  }, [isMissing, isOnline, dispatch]);
  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);
}
