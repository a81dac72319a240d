import { useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Toast } from '../../common/overlays/Toast';
import { useIsAttended } from '../../common/overlays/useIsAttended';
import { useLatest } from '../../helpers/useLatest';
import { setToastParams, type ToastParams } from '../../state/globalTemporary';
import { useDispatch, useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';

const DURATION = 3000;

export const toastParamsSelector = (state: RootState) => state.globalTemporary.toastParams;

/** The app's one toast. A feature shows it by `setToastParams`, and a new record replaces the old. */
export function ToastOverlay() {
  const dispatch = useDispatch();
  const params = useSelector(toastParamsSelector);
  // What only tells something goes in its time.
  const { isAttended, handlers } = useIsAttended(Boolean(params?.onPress));
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const hide = (shown: ToastParams) => {
    clearTimeout(timer.current);
    shown.onHide?.();
    dispatch(setToastParams(null));
  };
  const latestHide = useLatest(hide);

  // A toast that is taken away from outside keeps its timer: its `onHide` is still owed.
  useEffect(() => {
    if (!params) return;
    clearTimeout(timer.current);
    if (isAttended) return;
    timer.current = setTimeout(() => latestHide.current(params), params.duration || DURATION);
  }, [params, isAttended]);
  useEffect(() => () => clearTimeout(timer.current), []);

  if (!params) return null;
  return (
    <View
      {...handlers}
      style={[styles.place, params.position === 'top' ? styles.top : styles.bottom]}
    >
      <Toast params={params} onHide={() => hide(params)} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: 16, left: 16 },
  top: { top: 100 },
  bottom: { bottom: 100 },
});
