import { useFocusEffect } from '@react-navigation/native';
import { useCallback } from 'react';
import { appState } from '../platform/appState';

/**
 * `useFocusEffect` that runs again when the customer returns to the app: it may have been away for days.
 * Wrap the effect in `useCallback`.
 */
export const useFrontEffect = (effect: Parameters<typeof useFocusEffect>[0]) =>
  useFocusEffect(
    useCallback(() => {
      let cleanUp = effect();
      const stop = appState.onReturn(() => {
        cleanUp?.();
        cleanUp = effect();
      });
      return () => {
        stop();
        cleanUp?.();
      };
    }, [effect]),
  );
