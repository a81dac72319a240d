/*
 * Shows the pop-up record from the store as a card near the top, for five seconds or until it is
 * dismissed. The record alone is not enough: `useTurn` must also grant it a turn, and both the
 * timer and the drawing wait for that. The timer, the cross, a swipe down and the back button all
 * end in the same `hidePopUp`.
 */
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../common/designSystem/BMText';
import { colors } from '../../common/designSystem/colors';
import { IconButton } from '../../common/designSystem/IconButton';
import { useTurn } from '../../common/modals/turns';
import { useSwipeDown } from '../../common/overlays/useSwipeDown';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { backButton } from '../../platform/backButton';
import type { PopUpParams } from '../../state/globalTemporary';
import { useSelector } from '../../state/hooks';
import type { RootState } from '../../state/types';
import { usePopUp } from '../../state/usePopUp';

interface PopUpProps {
  params: PopUpParams;
  onHide: () => void;
}

function PopUp({ params: { title, view }, onHide }: PopUpProps) {
  const latestOnHide = useLatest(onHide);
  // Registered once for the life of the card. The handler reads `onHide` through the ref, so a new
  // function from the parent needs no second registration.
  useEffect(
    () =>
      backButton.onPress(() => {
        latestOnHide.current();
        return true;
      }),
    [],
  );
  return (
    <View
      {...useSwipeDown(onHide)}
      {...({ role: 'dialog' } as object)}
      aria-label={title}
      style={styles.card}
    >
      <View style={styles.header}>
        <BMText fontStyle="titleMedium" fontWeight="bold" style={styles.title}>
          {title}
        </BMText>
        <IconButton
          type="text"
          iconName="close"
          size={24}
          tintColor={colors.bmPlus70}
          pressedBackColor="transparent"
          accessibilityLabel={tr('common.close')}
          onPress={onHide}
          style={styles.close}
        />
      </View>
      <View style={styles.body}>{view}</View>
    </View>
  );
}

const DURATION = 5000;

export const popUpParamsSelector = (state: RootState) => state.globalTemporary.popUpParams;

/** The app's one pop-up. A feature shows it by `setPopUpParams`. */
export function PopUpOverlay() {
  const { hidePopUp } = usePopUp();
  const params = useSelector(popUpParamsSelector);

  // A modal would hide it until its time is over.
  const isShown = useTurn(Boolean(params));

  useEffect(() => {
    // The time counts only while the card is in sight, so waiting for a turn uses up none of it. A
    // new record starts afresh: one that replaces another after 4000 ms still gets its own 5000.
    if (!params || !isShown) return;
    const timer = setTimeout(hidePopUp, DURATION);
    return () => clearTimeout(timer);
  }, [params, isShown, hidePopUp]);

  // While it waits, `PopUp` is not mounted at all, so it does not hold the back button either.
  if (!params || !isShown) return null;
  return (
    <View style={styles.place}>
      <PopUp params={params} onHide={hidePopUp} />
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', width: '90%', marginTop: '20%', marginHorizontal: '5%' },
  card: {
    borderRadius: 4,
    backgroundColor: colors.white,
    shadowColor: colors.neutral90,
    shadowOffset: { width: 6, height: 12 },
    shadowOpacity: 0.8,
    shadowRadius: 12,
    elevation: 12,
  },
  header: { flexDirection: 'row', alignItems: 'flex-start' },
  title: { width: '80%', paddingTop: 8, paddingLeft: 16 },
  // Eight from the top, with room for a finger around the cross.
  close: { width: '20%', flexGrow: 0, paddingVertical: 10, marginTop: -2, marginBottom: -10 },
  body: { width: '100%', padding: 8, alignItems: 'center' },
});
