/*
 * Draws the back icon of a header and carries out what a press asks for. The preparations, showing
 * the tab bar and setting the create mode, come first; then either `backFunction` takes over, or
 * `callback` runs and `goBackTo` leaves the screen. The icon itself gets the focus and the product
 * mode as props.
 */
import { useIsFocused } from '@react-navigation/native';
import type { Navigation } from '../navigation/ScreenProps';
import { showTabBar } from '../navigation/tabBar';
import { setProductCreateMode } from '../state/global';
import { useSelector, useStore } from '../state/hooks';
import { HeaderIcon } from './HeaderIcon';
import { type BackTarget, goBackTo } from './headerNavigation';

export interface BackHeaderButtonProps {
  navigation: Navigation;
  /** Replaces going back. */
  backFunction?: () => void;
  /** Runs just before going back. */
  callback?: () => void;
  backActionRoute?: BackTarget;
  /**
   * Renamed inside the component, where the imported function of the same name is needed.
   */
  showTabBar?: boolean;
  shouldSetProductCreateMode?: boolean;
  /** Without it the button is hidden while an existing product is changed. */
  shouldIgnoreProductCreateMode?: boolean;
  isCloseButton?: boolean;
  iconColor?: string;
  disabled?: boolean;
  testID?: string;
  accessibilityLabel?: string;
}

export function BackHeaderButton({
  navigation,
  backFunction,
  callback,
  backActionRoute,
  showTabBar: showsTabBar = false,
  shouldSetProductCreateMode = false,
  shouldIgnoreProductCreateMode = false,
  isCloseButton = false,
  iconColor,
  disabled = false,
}: BackHeaderButtonProps) {
  // `getState` is passed on so that the state is read at the time of the press, not of the last
  // render.
  const { dispatch, getState } = useStore();

  const goBack = () => {
    if (showsTabBar) showTabBar(navigation);
    if (shouldSetProductCreateMode) dispatch(setProductCreateMode());
    // Ends here: neither `callback` nor `backActionRoute` has an effect beside a `backFunction`.
    if (backFunction) return backFunction();
    callback?.();
    goBackTo(backActionRoute, navigation, getState);
  };

  return (
    <HeaderIcon
      isFocused={useIsFocused()}
      isProductCreate={useSelector((state) => state.global.isProductCreate)}
      shouldIgnoreProductCreateMode={shouldIgnoreProductCreateMode}
      isCloseButton={isCloseButton}
      iconColor={iconColor}
      disabled={disabled}
      onPress={goBack}
      testID="common.Back"
    />
  );
}
