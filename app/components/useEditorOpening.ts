import { useFocusEffect } from '@react-navigation/native';
import { useCallback, useState } from 'react';
import { latestOnly } from '../helpers/latestOnly';
import { PATIENCE, within } from '../helpers/within';
import { BMAlert } from '../platform/alert';
import { describeFailure } from '../services/api/describeFailure';
import { useDispatch } from '../state/hooks';
import type { AppThunk } from '../state/types';

/** While the next screen slides in, the page stays as it was. */
const TRANSITION = 400;

/**
 * Opens an editor from the page of a product. One that comes after the customer left, or after its
 * time, doesn't open any more.
 */
export function useEditorOpening() {
  const dispatch = useDispatch();
  const [isOpening, setIsOpening] = useState(false);
  const [begin] = useState(latestOnly);
  useFocusEffect(useCallback(() => () => void begin(), [begin]));

  async function open(makeEditor: (isAwaited: () => boolean) => AppThunk<Promise<void>>) {
    const isAwaited = begin();
    setIsOpening(true);
    try {
      await within(PATIENCE, dispatch(makeEditor(isAwaited)));
    } catch (failure) {
      if (!isAwaited()) return;
      begin();
      BMAlert(describeFailure(failure));
      setIsOpening(false);
      return;
    }
    setTimeout(() => setIsOpening(false), TRANSITION);
  }

  return { isOpening, open };
}
