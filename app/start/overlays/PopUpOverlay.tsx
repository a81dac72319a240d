import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTurn } from '../../common/modals/turns';
import { PopUp } from '../../common/overlays/PopUp';
import { useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { usePopUp } from '../../state/usePopUp';

const DURATION = 5000;

export const popUpParamsSelector = (state: RootState) => state.globalTemporary.popUpParams;

/** The app's one pop-up. A feature shows it by `setPopUpParams`. */
export function PopUpOverlay() {
  const { hidePopUp } = usePopUp();
  const params = useSelector(popUpParamsSelector);

  // A modal would hide it until its time is over.
  const isShown = useTurn(Boolean(params));

  useEffect(() => {
    if (!params || !isShown) return;
    const timer = setTimeout(hidePopUp, DURATION);
    return () => clearTimeout(timer);
  }, [params, isShown, hidePopUp]);

  if (!params || !isShown) return null;
  return (
    <View style={styles.place}>
      <PopUp params={params} onHide={hidePopUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: '90%', marginTop: '20%', marginHorizontal: '5%' },
});
