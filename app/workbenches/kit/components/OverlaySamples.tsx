/*
 * Opens each kind of overlay from a button and shows in one line of text what came back from it.
 * Modals and sheets are controlled: a button sets a boolean, the overlay gets it as its
 * visibility, and a callback clears it again. Alerts are called directly, while toasts and pop-ups
 * go through the global store and are not rendered here. Many callbacks write to the same answer,
 * so the last one to run decides what the status line says.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { ActionSheet } from '../../../common/modals/ActionSheet';
import { OptionListModal } from '../../../common/modals/OptionListModal';
import { OverlayModal } from '../../../common/modals/OverlayModal';
import { PickerModal } from '../../../common/modals/PickerModal';
import { TapCatcher } from '../../../common/modals/TapCatcher';
import { ThemeButton } from '../../../common/theme/ThemeButton';
import { ThemeText } from '../../../common/theme/ThemeText';
import { BMAlert } from '../../../platform/alert';
import { setPopUpParams, setToastParams } from '../../../state/globalTemporary';
import { useDispatch } from '../../../state/hooks';
import { Sample, Section } from './Section';

/**
 * The key is what the picker reports and the value is the country's name, so choosing Norway shows
 * 'Picker: NO'.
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
 * Each string is list item, button title and the value compared with the chosen size, so the
 * initial size has to be spelled exactly as it is here.
 */
const sizes = ['A6', 'A5', 'A4', 'A3', 'A2', 'A1', 'A0', '30x40'];

/**
 * Keeps one boolean for each controlled overlay, so that opening one leaves the others as they
 * were. The chosen size also lives here, outside the sheet, and therefore outlasts its closing.
 */
export function OverlaySamples() {
  const dispatch = useDispatch();
  const [answer, setAnswer] = useState('Nothing yet');
  const [isModalOpen, setIsModalOpen] = useState(false);
  const [isPickerOpen, setIsPickerOpen] = useState(false);
  const [isActionSheetOpen, setIsActionSheetOpen] = useState(false);
  const [isOptionSheetOpen, setIsOptionSheetOpen] = useState(false);
  const [size, setSize] = useState('A4');

  // A plain function that returns an element, called inside the JSX. Used as a component it would
  // get a new identity on each render, and React would remount every button.
  const open = (title: string, onPress: () => void) => (
    <Button type="secondary" size="medium" title={title} onPress={onPress} style={styles.opener} />
  );
  // Puts functions into the store action along with the text. They can still report after a later
  // render, because React keeps the setter of a state the same.
  const toast = () =>
    dispatch(
      setToastParams({
        text: 'The product was added to your favourites',
        type: 'success',
        dismissable: true,
        actionText: 'Undo',
        onPress: () => setAnswer('Toast: undone'),
        onHide: () => setAnswer('Toast: hidden'),
      }),
    );

  // The overlays stand after the samples and stay in the tree, with their flags deciding whether
  // they show. Cancelling the promo code alert has no handler, so the former answer remains. The
  // picker is handed 'SE' on every render, and a choice goes to the answer without changing that
  // value.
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
      </Sample>
      <Sample name="OverlayModal, PickerModal" row>
        {open('Modal', () => setIsModalOpen(true))}
        {open('Picker', () => setIsPickerOpen(true))}
      </Sample>
      <Sample name="BottomSheet: ActionSheet, OptionListModal" row>
        {open('Actions', () => setIsActionSheetOpen(true))}
        {open('Options', () => setIsOptionSheetOpen(true))}
      </Sample>
      <Sample name="ToastOverlay, PopUpOverlay" row>
        {open('Toast', toast)}
        {open('Pop-up', () =>
          dispatch(
            setPopUpParams({
              title: 'Plus is on sale',
              view: (
                <BMText fontStyle="bodyMedium" fontWeight="regular">
                  Free delivery on every order for a year.
                </BMText>
              ),
            }),
          ),
        )}
      </Sample>

      <OverlayModal
        visible={isModalOpen}
        animationType="fade"
        useAnimation
        onRequestClose={() => {
          // The modal does not change its own flag: a request to close takes effect only because
          // it is cleared here.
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
                // Clears the same flag as a close request but records another answer, so the
                // status line tells the button from a dismissal.
                setIsModalOpen(false);
                setAnswer('Modal: answered');
              }}
            />
          </TapCatcher>
        </View>
      </OverlayModal>
      <PickerModal
        visible={isPickerOpen}
        label="Country"
        options={countries}
        selectedValue="SE"
        onValueChange={(key) => setAnswer(`Picker: ${key}`)}
        onHide={() => setIsPickerOpen(false)}
      />
      <ActionSheet
        isVisible={isActionSheetOpen}
        onClose={() => setIsActionSheetOpen(false)}
        title="Summer in Lofoten"
        actions={[
          { title: 'Edit', onPress: () => setAnswer('Actions: edit') },
          { title: 'Remove', isDestructive: true, onPress: () => setAnswer('Actions: remove') },
        ]}
      />
      <OptionListModal
        isVisible={isOptionSheetOpen}
        title="Size"
        items={sizes}
        description={size}
        onPress={() => {
          // Tapping a size only marks it and leaves the sheet open; this handler closes it and
          // reports. Starting from A4, a tap on A3 renders again with the new size, and confirming
          // then gives 'Options: A3'.
          setIsOptionSheetOpen(false);
          setAnswer(`Options: ${size}`);
        }}
        renderItem={(item) => (
          <ThemeButton
            rounded={64}
            secondary
            noBorder={item !== size}
            title={item}
            onPress={() => setSize(item)}
          />
        )}
      />
    </Section>
  );
}

/**
 * The centre style grows to fill the modal, which gives the dialog room to be centred in. With 24
 * of padding on each side, a width of 375 leaves the dialog 327, while a width of 800 would leave
 * 752 and is capped at 420.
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
