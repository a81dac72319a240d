/*
 * Prompts the customer to get a newer version of the app, in a form that can be put off or one
 * that cannot. Mounting dispatches `startMonitoring`, and the prompt follows two flags of the
 * `forceAppUpdate` state. Both forms share one modal and wait for its turn among the others.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ButtonRow } from '../../common/modals/ButtonRow';
import { Modal } from '../../common/modals/Modal';
import { useTurn } from '../../common/modals/turns';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { newVersion } from '../../platform/newVersion';
import { startMonitoring } from '../../services/appUpdate/startMonitoring';
import { storeUrlSelector } from '../../state/forceAppUpdate';
import { useDispatch, useSelector } from '../../state/hooks';

/** Holds until the app ends, also when the prompt is mounted anew. */
let isPutOff = false;

export function ForceUpdateModal() {
  const dispatch = useDispatch();
  const isRequired = useSelector(({ forceAppUpdate }) => forceAppUpdate.updateRequired);
  const isSuggested = useSelector(({ forceAppUpdate }) => forceAppUpdate.updatePopupRequired);
  const storePage = useSelector(storeUrlSelector);
  // `isPutOff` lives outside React, so changing it draws nothing by itself. This count exists to
  // cause a render; its value is not read.
  const [, redraw] = useState(0);

  useEffect(() => {
    dispatch(startMonitoring());
  }, [dispatch]);

  const putOff = () => {
    // Set before the redraw, because that render works out from it whether the prompt still wants
    // a turn.
    isPutOff = true;
    redraw((count) => count + 1);
  };

  // Putting off silences a suggestion only. If the update becomes required later, the prompt comes
  // back although `isPutOff` is true, and with both flags set the required form is shown.
  const hasTurn = useTurn(isRequired || (isSuggested && !isPutOff));
  // The update button leaves the prompt open and ignores a failed `newVersion.get`, so the
  // customer can press it again.
  return (
    <Modal
      visible={hasTurn}
      transparent
      animationType="fade"
      onRequestClose={isRequired ? undefined : putOff}
    >
      <View style={styles.backdrop}>
        <View style={styles.card}>
          <ScrollView style={styles.words}>
            <ThemeText base bold center>
              {tr('update.title')}
            </ThemeText>
            <ThemeText base center style={styles.text}>
              {tr(isRequired ? 'update.content' : 'update.content.popup')}
            </ThemeText>
          </ScrollView>
          <ButtonRow style={styles.buttons}>
            {!isRequired && (
              <ThemeButton secondary title={tr('rate_experience.dismiss')} onPress={putOff} />
            )}
            <ThemeButton
              title={tr('update.button')}
              onPress={() => newVersion.get(storePage).catch(() => {})}
            />
          </ButtonRow>
        </View>
      </View>
    </Modal>
  );
}

/**
 * The card centres its children, so `buttons` has to stretch itself to get the full width.
 */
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
    maxHeight: '100%',
    padding: 20,
    alignItems: 'center',
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  words: { flexGrow: 0 },
  text: { marginVertical: 16 },
  buttons: { alignSelf: 'stretch' },
});
