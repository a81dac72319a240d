/*
 * Puts the app's overlays and its drag and drop on one scrolling page, where they can be tried by
 * hand or found by test ids. Each half keeps an answer in its own state and shows it in a status
 * text, so the result of the last action can be read from the page. Some overlays are drawn here
 * and opened by local state, the alerts are opened by a call, and the toast and pop-up by
 * dispatching their parameters to the store.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { Button } from '../../common/designSystem/Button';
import { colors } from '../../common/designSystem/colors';
import { ActionSheet } from '../../common/modals/ActionSheet';
import { OptionListModal } from '../../common/modals/OptionListModal';
import { OverlayModal } from '../../common/modals/OverlayModal';
import { PickerModal } from '../../common/modals/PickerModal';
import { TapCatcher } from '../../common/modals/TapCatcher';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { ThemeText } from '../../common/theme/ThemeText';
import { useInsets } from '../../common/useInsets';
import { BMAlert } from '../../platform/alert';
import { DragAndDropContext, Draggable, DropTarget } from '../../platform/dragAndDrop';
import { setPopUpParams, setToastParams } from '../../state/globalTemporary';
import { useDispatch } from '../../state/hooks';

/**
 * The picker is told to select "SE", which is a key in this list, so that entry has to stay for
 * the selection to match.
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
 * A size serves as both title and identity: the selected one is found by comparing strings, so
 * they must differ from one another.
 */
const sizes = ['A6', 'A5', 'A4', 'A3', 'A2', 'A1', 'A0', '30x40'];

/**
 * Holds the buttons and the overlays they open. The callbacks of the overlays write to one shared
 * answer, so it tells what happened last and not what happened in each.
 */
function Overlays() {
  const dispatch = useDispatch();
  const [answer, setAnswer] = useState('Nothing yet');
  // Names the overlay that is open, or undefined for none. One value for all four means that
  // opening one can't leave another visible. The alerts, toast and pop-up are not part of it.
  const [shown, setShown] = useState<'modal' | 'picker' | 'actions' | 'options'>();
  // The chosen size lives apart from the answer: tapping a size marks it and leaves the list open,
  // and the answer is written when the list's own onPress runs.
  const [size, setSize] = useState('A4');
  const close = () => setShown(undefined);

  // A plain function called while rendering, not a component, so it adds no state and no level to
  // the tree.
  const opener = (title: string, onPress: () => void) => (
    <Button type="secondary" size="medium" title={title} onPress={onPress} />
  );
  // Both toast callbacks write the answer. If undoing also hides the toast, the callback that runs
  // last decides which text remains.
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

  return (
    <>
      <ThemeText base role="status" testID="kit-answer">
        {answer}
      </ThemeText>
      {opener('Alert', () =>
        BMAlert('Remove this frame?', 'The photo stays in your selection.', [
          { text: 'Keep', style: 'cancel', onPress: () => setAnswer('Alert: kept') },
          { text: 'Remove', style: 'destructive', onPress: () => setAnswer('Alert: removed') },
        ]),
      )}
      {opener('Alert with text', () =>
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
      {opener('Modal', () => setShown('modal'))}
      {opener('Picker', () => setShown('picker'))}
      {opener('Actions', () => setShown('actions'))}
      {opener('Options', () => setShown('options'))}
      {opener('Toast', toast)}
      {opener('Pop-up', () =>
        dispatch(
          setPopUpParams({
            title: 'Plus is on sale',
            view: <ThemeText base>Free delivery on every order for a year.</ThemeText>,
          }),
        ),
      )}

      <OverlayModal
        visible={shown === 'modal'}
        animationType="fade"
        useAnimation
        onRequestClose={() => {
          // Closing by request and closing by the button inside give different answers, so the
          // status text shows which way the modal went. Visibility has to be reset here, as the
          // modal is shown for as long as shown is 'modal'.
          close();
          setAnswer('Modal: closed');
        }}
      >
        <View style={styles.centre}>
          <TapCatcher style={styles.dialog}>
            <ThemeText base center>
              Three pages still have no photo.
            </ThemeText>
            {opener('Show them', () => {
              // The button closes the modal itself; it does not go through onRequestClose, whose
              // answer would read "closed".
              close();
              setAnswer('Modal: answered');
            })}
          </TapCatcher>
        </View>
      </OverlayModal>
      <PickerModal
        visible={shown === 'picker'}
        label="Country"
        options={countries}
        selectedValue="SE"
        onValueChange={(key) => setAnswer(`Picker: ${key}`)}
        onHide={close}
      />
      <ActionSheet
        isVisible={shown === 'actions'}
        onClose={close}
        title="Summer in Lofoten"
        actions={[
          { title: 'Edit', onPress: () => setAnswer('Actions: edit') },
          { title: 'Remove', isDestructive: true, onPress: () => setAnswer('Actions: remove') },
        ]}
      />
      <OptionListModal
        isVisible={shown === 'options'}
        title="Size"
        items={sizes}
        description={size}
        onPress={() => {
          // Size already holds the last tap, since setSize has rendered the list again. Tapping A3
          // and then confirming gives "Options: A3"; confirming without a tap on a fresh page
          // gives "Options: A4".
          close();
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
    </>
  );
}

/**
 * The numbers 1 to 12, used for both the photos and the pages. With items 80 wide and gaps of 8, a
 * strip is 12 × 80 + 11 × 8 = 1048 wide, enough to scroll on a phone.
 */
const numbers = Array.from({ length: 12 }, (_, index) => index + 1);

/**
 * A dragged photo carries its number in the arguments of its Draggable, and the page it lands on
 * reads that number from the drop event. Both strips sit inside one context, so that a drag can go
 * from one to the other.
 */
function DragAndDrop() {
  const [answer, setAnswer] = useState('Nothing yet');
  return (
    <GestureHandlerRootView>
      <ThemeText small role="status" testID="kit-drop">
        {answer}
      </ThemeText>
      <DragAndDropContext>
        <ScrollView horizontal testID="kit-photos" contentContainerStyle={styles.strip}>
          {numbers.map((photo) => (
            <Draggable key={photo} arguments={{ photo }}>
              <View style={styles.item}>
                <ThemeText tiny>{`Photo ${photo}`}</ThemeText>
              </View>
            </Draggable>
          ))}
        </ScrollView>
        <ScrollView horizontal testID="kit-pages" contentContainerStyle={styles.strip}>
          {numbers.map((page) => (
            <DropTarget
              key={page}
              priority={1}
              style={styles.item}
              onDroppedOnTarget={({ nativeEvent }) => {
                // The cast repeats the shape given to Draggable above, and the compiler does not
                // compare the two, so a renamed key must change in both places. Photo 3 dropped on
                // the seventh target gives "Photo 3 on Page 7".
                const { photo } = nativeEvent.arguments as { photo: number };
                setAnswer(`Photo ${photo} on Page ${page}`);
              }}
            >
              <ThemeText tiny>{`Page ${page}`}</ThemeText>
            </DropTarget>
          ))}
        </ScrollView>
      </DragAndDropContext>
    </GestureHandlerRootView>
  );
}

/** What opens above a page, and what is dragged, as fingers and keys find it on every screen. */
export function KitPage() {
  // The insets are added to the page's own padding, so a top inset of 40 gives 64.
  const { top, bottom } = useInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.page, { paddingTop: top + 24, paddingBottom: bottom + 48 }]}
    >
      <ThemeText h4 bold role="heading" aria-level={1}>
        UI kit
      </ThemeText>
      <Overlays />
      <DragAndDrop />
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: { paddingHorizontal: 16, gap: 12, backgroundColor: colors.white },
  centre: { flexGrow: 1, padding: 24, alignItems: 'center', justifyContent: 'center' },
  dialog: { width: '100%', padding: 24, gap: 20, borderRadius: 16, backgroundColor: colors.white },
  strip: { gap: 8, paddingVertical: 8 },
  item: {
    width: 80,
    height: 64,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary10,
  },
});
