/*
 * Shows the pop-up whose parameters are in the store and hides it after five seconds, or earlier
 * when the pop-up itself asks for it. Both ways go through `hidePopUp`, and without parameters
 * nothing is drawn.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { PopUp } from '../common/overlays/PopUp';
import { useSelector } from '../state/hooks';
import type { RootState } from '../state/types';
import { usePopUp } from '../state/usePopUp';

const DURATION = 5000;

export const popUpParamsSelector = (state: RootState) => state.globalTemporary.popUpParams;

/** The app's one pop-up. A feature shows it by `setPopUpParams`. */
export function PopUpOverlay() {
  const { hidePopUp } = usePopUp();
  const params = useSelector(popUpParamsSelector);

  // New parameters clear the old timer and start a full five seconds, so a pop-up that replaces
  // another isn't cut short.
  useEffect(() => {
    if (!params) return;
    const timer = setTimeout(hidePopUp, DURATION);
    return () => clearTimeout(timer);
  }, [params, hidePopUp]);

  if (!params) return null;
  return (
    <View style={styles.place}>
      <PopUp params={params} onHide={hidePopUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: '90%', marginTop: '20%', marginHorizontal: '5%' },
});
