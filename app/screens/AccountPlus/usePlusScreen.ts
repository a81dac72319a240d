import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { fetchBmPlusDetails } from '../../services/membership/fetchBmPlusDetails';
import { bmPlusDescriptionsSelector, isBmPlusEnabledSelector } from '../../state/bmPlusSelectors';
import { useDispatch, useSelector } from '../../state/hooks';

/** A page of the membership asks for what it lacks, and goes where there is no membership. */
export function usePlusScreen() {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isMissing = useSelector((state) => !bmPlusDescriptionsSelector(state));
  const isGone = useSelector((state) => isBmPlusEnabledSelector(state) === false);
  useEffect(() => {
    if (isMissing) dispatch(fetchBmPlusDetails());
  }, [isMissing, dispatch]);
  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);
}
