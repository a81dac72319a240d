import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { useLatest } from '../helpers/useLatest';
import { backButton } from '../platform/backButton';

/** What the phone's or the browser's own way back does on this screen. */
export function useBackButton(onBack: () => void) {
  const navigation = useNavigation();
  const latest = useLatest(onBack);
  useEffect(
    () =>
      backButton.onPress(() => {
        if (!navigation.isFocused()) return false;
        latest.current();
        return true;
      }),
    [navigation],
  );
}
