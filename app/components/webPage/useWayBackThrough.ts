import { useNavigation } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { backButton } from '../../platform/backButton';
import type { WebPageHandle } from '../../platform/webPage';

/** The ways back lead through the pages that were read, and then out of the screen. */
export function useWayBackThrough() {
  const navigation = useNavigation();
  const page = useRef<WebPageHandle>(null);
  useEffect(
    () => backButton.onPress(() => navigation.isFocused() && (page.current?.goBack() ?? false)),
    [navigation],
  );
  const backFunction = () => {
    if (!page.current?.goBack()) navigation.goBack();
  };
  return { page, backFunction };
}
