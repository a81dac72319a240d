import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { usePlusDetails } from '../../components/membership/usePlusDetails';
import { isBmPlusEnabledSelector } from '../../state/bmPlusSelectors';
import { useSelector } from '../../state/hooks';

/** A page of the membership, which goes where there is none. Says whether its offer is known. */
export function usePlusScreen() {
  const navigation = useNavigation();
  const isGone = useSelector((state) => isBmPlusEnabledSelector(state) === false);
  useEffect(() => {
    if (isGone) navigation.goBack();
  }, [isGone, navigation]);
  return usePlusDetails();
}
