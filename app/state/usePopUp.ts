import { useMemo } from 'react';
import { type PopUpParams, setPopUpParams } from './globalTemporary';
import { useDispatch } from './hooks';

/** The app's one pop-up. A new one takes the place of the one that is shown. */
export function usePopUp() {
  const dispatch = useDispatch();
  return useMemo(
    () => ({
      showPopUp: (params: PopUpParams) => dispatch(setPopUpParams(params)),
      hidePopUp: () => dispatch(setPopUpParams(null)),
    }),
    [dispatch],
  );
}
