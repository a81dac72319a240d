import { useMemo } from 'react';
import { setToastParams, type ToastParams } from './globalTemporary';
import { useDispatch } from './hooks';

/** The app's one toast. A new one takes the place of the one that is shown. */
export function useToast() {
  const dispatch = useDispatch();
  return useMemo(
    () => ({
      showToast: (params: ToastParams) => dispatch(setToastParams(params)),
    }),
    [dispatch],
  );
}
