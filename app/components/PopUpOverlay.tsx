import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PopUp } from '../common/overlays/PopUp';
import { setPopUpParams } from '../state/globalTemporary';
import { useDispatch, useSelector } from '../state/hooks';
import type { RootState } from '../state/types';

const DURATION = 5000;

export const popUpParamsSelector = (state: RootState) => state.globalTemporary.popUpParams;

/** The app's one pop-up. A feature shows it by `setPopUpParams`. */
export function PopUpOverlay() {
  const dispatch = useDispatch();
  const params = useSelector(popUpParamsSelector);

  useEffect(() => {
    if (!params) return;
    const timer = setTimeout(() => dispatch(setPopUpParams(null)), DURATION);
    return () => clearTimeout(timer);
  }, [params, dispatch]);

  if (!params) return null;
  return (
    <View style={styles.place}>
      <PopUp params={params} onHide={() => dispatch(setPopUpParams(null))} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: '90%', marginTop: '20%', marginHorizontal: '5%' },
});
