/*
 * Shows the app's overlays on one page, each behind a button that opens it. Alerts are called
 * directly, the modal and the picker hang on local state, and toast, pop-up, update suggestion and
 * added voucher are opened by dispatching to the store. Many of them write what was pressed into
 * one line at the top, which tells whether the callbacks ran.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { OverlayModal } from '../../../common/modals/OverlayModal';
import { PickerModal } from '../../../common/modals/PickerModal';
import { TapCatcher } from '../../../common/modals/TapCatcher';
import { ThemeText } from '../../../common/theme/ThemeText';
import { BMAlert } from '../../../platform/alert';
import { forceAppUpdateActions } from '../../../state/forceAppUpdate';
import { update } from '../../../state/global';
import { setPopUpParams, setToastParams } from '../../../state/globalTemporary';
import { useDispatch } from '../../../state/hooks';
import { Sample, Section } from './Section';

/**
 * The key is what the picker hands back, the value is a country's name: choosing Norway shows
 * "Picker: NO".
 */
const countries = [
  { key: 'NO', value: 'Norway' },
  { key: 'SE', value: 'Sweden' },
  { key: 'DK', value: 'Denmark' },
  { key: 'DE', value: 'Germany' },
  { key: 'FR', value: 'France' },
  { key: 'PL', value: 'Poland' },
  { key: 'ES', value: 'Spain' },
];

/**
 * The last four kinds of overlay are not drawn here: this component only dispatches their
 * parameters, so they appear only where something mounted elsewhere reads that state.
 */
export function OverlaySamples() {
  const dispatch = useDispatch();
  // Holds one answer at a time, and each callback overwrites the one before. Buttons without a
  // callback, such as Cancel in the alert with text, leave it as it was.
  const [answer, setAnswer] = useState('Nothing yet');
  const [isModalOpen, setIsModalOpen] = useState(false);
  const [isPickerOpen, setIsPickerOpen] = useState(false);

  // A function called while rendering, not a component. A component defined in here would be a new
  // type on each render, and React would mount all the buttons afresh.
  const open = (title: string, onPress: () => void) => (
    <Button type="secondary" size="medium" title={title} onPress={onPress} style={styles.opener} />
  );
  // The same toast for each type, so the samples differ only in what the type changes.
  const toast = (type: string) =>
    dispatch(
      setToastParams({
        text: 'The product was added to your favourites',
        type,
        dismissable: true,
        actionText: 'Undo',
        // Undo and hiding answer separately. Should both run for one toast, the line shows the
        // later one.
        onPress: () => setAnswer('Toast: undone'),
        onHide: () => setAnswer('Toast: hidden'),
      }),
    );

  // The alerts cover the different shapes: two buttons, a text field whose content is passed to
  // the button's handler, three buttons with long texts, and a bare title without buttons of its
  // own. The picker's selected value is fixed at "SE": a choice is written to the answer line but
  // doesn't move the selection, so it opens on Sweden each time.
  return (
    <Section title="Overlays">
      <Sample name="Last answer">
        <ThemeText base role="status" testID="kit-answer">
          {answer}
        </ThemeText>
      </Sample>
      <Sample name="BMAlert" row>
        {open('Alert', () =>
          BMAlert('Remove this frame?', 'The photo stays in your selection.', [
            { text: 'Keep', style: 'cancel', onPress: () => setAnswer('Alert: kept') },
            { text: 'Remove', style: 'destructive', onPress: () => setAnswer('Alert: removed') },
          ]),
        )}
        {open('Alert with text', () =>
          BMAlert(
            'Promo code',
            null,
            [
              { text: 'Cancel', style: 'cancel' },
              { text: 'Apply', onPress: (code) => setAnswer(`Alert: code ${code}`) },
            ],
            { numOfTextInputs: 1, placeholder: 'Your code' },
          ),
        )}
        {open('Alert with many buttons', () =>
          BMAlert(
            'Brightmoor needs your photos',
            'Allow access in the settings of your phone, or choose single photos each time.',
            [
              { text: 'Change settings', onPress: () => setAnswer('Alert: settings') },
              { text: 'Choose single photos', onPress: () => setAnswer('Alert: single') },
              { text: 'Cancel', style: 'cancel', onPress: () => setAnswer('Alert: cancelled') },
            ],
          ),
        )}
        {open('Notice', () => BMAlert('Your order is on its way'))}
      </Sample>
      <Sample name="OverlayModal, PickerModal" row>
        {open('Modal', () => setIsModalOpen(true))}
        {open('Picker', () => setIsPickerOpen(true))}
      </Sample>
      <Sample name="ToastOverlay, PopUpOverlay" row>
        {open('Toast', () => toast('success'))}
        {open('Error toast', () => toast('error'))}
        {open('Pop-up', () =>
          dispatch(
            setPopUpParams({
              title: 'Plus is on sale',
              view: (
                <BMText fontStyle="bodyMedium" fontWeight="regular" fontSize={14}>
                  Free delivery on every order for a year.
                </BMText>
              ),
            }),
          ),
        )}
      </Sample>
      <Sample name="ForceUpdateModal, AddedVoucherModal" row>
        {open('Update suggestion', () =>
          dispatch(forceAppUpdateActions.setConfig({ updatePopupRequired: true })),
        )}
        {open('Added voucher', () =>
          dispatch(
            update({
              name: 'addedVoucher',
              value: { code: 'SUMMER25', expirationDate: '31.08.2027' },
            }),
          ),
        )}
      </Sample>

      <OverlayModal
        visible={isModalOpen}
        animationType="fade"
        useAnimation
        onRequestClose={() => {
          // The modal only asks to be closed; it stays visible until this state changes.
          setIsModalOpen(false);
          setAnswer('Modal: closed');
        }}
      >
        <View style={styles.centre}>
          <TapCatcher style={styles.dialog}>
            <ThemeText base center>
              Three pages still have no photo.
            </ThemeText>
            <Button
              type="primary"
              size="medium"
              title="Show them"
              onPress={() => {
                // Closes the modal just as a request to close does, but with another answer, so
                // the line tells the two ways apart.
                setIsModalOpen(false);
                setAnswer('Modal: answered');
              }}
            />
          </TapCatcher>
        </View>
      </OverlayModal>
      <PickerModal
        visible={isPickerOpen}
        options={countries}
        selectedValue="SE"
        onValueChange={(key) => setAnswer(`Picker: ${key}`)}
        onHide={() => setIsPickerOpen(false)}
      />
    </Section>
  );
}

/**
 * The dialog fills the width up to 420. On a page 375 wide the padding of 24 on both sides leaves
 * 327, and the dialog takes it all; on one 800 wide it stops at 420 and is centred.
 */
const styles = StyleSheet.create({
  opener: { flexGrow: 0 },
  centre: { flexGrow: 1, padding: 24, alignItems: 'center', justifyContent: 'center' },
  dialog: {
    width: '100%',
    maxWidth: 420,
    padding: 24,
    gap: 20,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
});
