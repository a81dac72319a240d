/*
 * Asks the customer to update the app, and starts the monitoring when it is mounted. Two flags in
 * the store drive it: a required update can't be dismissed, while a suggested one can be put off.
 * Putting it off is kept outside the component and the store, so it lasts for the run of the app
 * only.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Modal } from '../common/modals/Modal';
import { colors } from '../common/theme/colors';
import { ThemeButton } from '../common/theme/ThemeButton';
import { ThemeText } from '../common/theme/ThemeText';
import { tr } from '../localisation/tr';
import { links } from '../platform/links';
import { startMonitoring } from '../services/appUpdate/startMonitoring';
import { storeUrlSelector } from '../state/forceAppUpdate';
import { useDispatch, useSelector } from '../state/hooks';

/** Holds until the app ends, also when the prompt is mounted anew. */
let isPutOff = false;

export function ForceUpdateModal() {
  const dispatch = useDispatch();
  const isRequired = useSelector(({ forceAppUpdate }) => forceAppUpdate.updateRequired);
  const isSuggested = useSelector(({ forceAppUpdate }) => forceAppUpdate.updatePopupRequired);
  const storePage = useSelector(storeUrlSelector);
  // React doesn't notice a change of `isPutOff`, so `putOff` raises this count just to have the
  // prompt drawn again and vanish.
  const [, redraw] = useState(0);

  useEffect(() => {
    dispatch(startMonitoring());
  }, [dispatch]);

  // Silences suggestions only: if an update becomes required later, `visible` is true whatever was
  // put off.
  const putOff = () => {
    isPutOff = true;
    redraw((count) => count + 1);
  };
  // Shrinks only where it shares the row with the dismiss button. A store page that fails to open
  // is ignored, and the prompt stays for another try.
  const update = (
    <ThemeButton
      shrink={!isRequired}
      title={tr('update.button')}
      onPress={() => links.open(storePage).catch(() => {})}
    />
  );

  // The back button of Android ends in `onRequestClose`, so a required update gets no handler
  // there.
  return (
    <Modal
      visible={isRequired || (isSuggested && !isPutOff)}
      transparent
      animationType="fade"
      onRequestClose={isRequired ? undefined : putOff}
    >
      <View style={styles.backdrop}>
        <View style={styles.card}>
          <ThemeText base bold>
            {tr('update.title')}
          </ThemeText>
          <ThemeText base center style={styles.text}>
            {tr(isRequired ? 'update.content' : 'update.content.popup')}
          </ThemeText>
          <View style={styles.buttons}>
            {isRequired ? (
              update
            ) : (
              <>
                <ThemeButton
                  secondary
                  shrink
                  title={tr('rate_experience.dismiss')}
                  onPress={putOff}
                />
                {update}
              </>
            )}
          </View>
        </View>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  backdrop: {
    flex: 1,
    padding: 20,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
  card: {
    width: '100%',
    maxWidth: 420,
    padding: 20,
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  text: { marginVertical: 16 },
  buttons: { alignSelf: 'stretch', flexDirection: 'row', justifyContent: 'center', gap: 16 },
});
