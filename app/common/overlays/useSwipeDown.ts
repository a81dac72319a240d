import { useRef } from 'react';
import { PanResponder } from 'react-native';
import { useLatest } from '../../helpers/useLatest';

/** A finger that rests moves a little; this is meant. */
const MEANT = 8;

/** Handlers for a view that is dragged away downwards. Its buttons still get their taps. */
export function useSwipeDown(onSwipe: () => void) {
  const latest = useLatest(onSwipe);
  return useRef(
    PanResponder.create({
      onMoveShouldSetPanResponder: (_event, { dy }) => dy > MEANT,
      onPanResponderGrant: () => latest.current(),
    }),
  ).current.panHandlers;
}
