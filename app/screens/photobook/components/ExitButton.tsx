/*
 * Shows a button for leaving the book and runs the same `leave` for a press on it and for the
 * phone's back button. `leave` looks at the state at that moment and takes one of three ways: a
 * plain step back for a book without pages, the return to the basket, or an alert that asks before
 * `saveAndLeave` is dispatched.
 */
import { useNavigation } from '@react-navigation/native';
import { NavBarButton } from '../../../common/header/NavBarButton';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { useBackButton } from '../../../components/useBackButton';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import { checkInternetConnection } from '../../../services/connectivity/checkInternetConnection';
import { pagesCountSelector } from '../../../state/designStructureSelectors';
import { useStore } from '../../../state/hooks';
import { isOpenedFromBasket, returnToBasket, saveAndLeave } from './leaveBook';

interface ExitButtonProps {
  onPress?: () => void;
  /** Of the way on which the book was opened. */
  shouldBeginCheckout?: boolean;
}

/** Leaves the book, which is saved. The phone's own "back" does the same. */
export function ExitButton({ onPress, shouldBeginCheckout }: ExitButtonProps) {
  const navigation = useNavigation();
  const { dispatch, getState } = useStore();

  function leave() {
    // Called at each attempt to leave, also when the customer then chooses to keep editing.
    onPress?.();
    // What did not open can be left without more ado.
    if (pagesCountSelector(getState()) === 0) return navigation.goBack();
    // The result is neither awaited nor looked at, so the steps below do not wait for it.
    checkInternetConnection('view_photobook.no_internet');
    // Comes before the alert: a book from the basket goes back there without the question.
    if (dispatch(isOpenedFromBasket())) return dispatch(returnToBasket(shouldBeginCheckout));
    BMAlert(tr('save_exit_alert_title'), tr('save_exit_alert_description'), [
      {
        text: tr('save_exit_alert_exit'),
        style: 'cancel',
        // The only choice with a handler; the other one just closes the alert, and the book stays
        // open.
        onPress: () => dispatch(saveAndLeave()),
      },
      { text: tr('save_exit_alert_keep_editing') },
    ]);
  }

  useBackButton(leave);

  return (
    <NavBarButton
      iconMaterial={<MaterialIcon name="exit-to-app" size={24} color={colors.fontPrimaryLight2} />}
      accessibilityLabel={tr('save_exit_alert_title')}
      testID="view_book.exit"
      onPress={leave}
    />
  );
}
