import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { View, type ViewStyle } from 'react-native';
import { NavBarButton, type NavBarButtonProps } from '../common/header/NavBarButton';
import { MaterialIcon, type MaterialIconName } from '../common/icons/MaterialIcon';
import { colors } from '../common/theme/colors';
import { tr } from '../localisation/tr';
import type { Navigation } from '../navigation/ScreenProps';
import { setProductCreateMode } from '../state/global';
import { useDispatch, useSelector, useStore } from '../state/hooks';
import type { RootState } from '../state/types';
import { type BackTarget, goBackTo } from './headerNavigation';

export interface HeaderIconProps extends NavBarButtonProps {
  /** Replaces everything else that a press does. */
  onPress?: () => void;
  shouldSetProductCreateMode?: boolean;
  callback?: (() => void) | null;
  backActionRoute?: BackTarget;
  /** Without it the icon is hidden while an existing product is changed. */
  shouldIgnoreProductCreateMode?: boolean;
  isProductCreate?: boolean;
  isCloseButton?: boolean;
  /** Another glyph than the arrow or the cross; it takes the style of the button, too. */
  iconName?: MaterialIconName;
  iconColor?: string;
  /** False keeps the icon as it was drawn last. */
  isFocused?: boolean;
}

interface Connected {
  navigation?: Navigation;
  /** Asked when pressed, so that the icon is not drawn anew at every change of the state. */
  getState?: () => RootState;
  setProductCreateMode?: () => void;
}

/** A back or close icon. */
export const HeaderIcon = memo(
  ({
    onPress,
    shouldSetProductCreateMode,
    callback = null,
    backActionRoute,
    shouldIgnoreProductCreateMode,
    isProductCreate,
    isCloseButton,
    iconName,
    iconColor = colors.fontPrimaryLight2,
    isFocused: _isFocused,
    navigation,
    getState,
    setProductCreateMode: setCreateMode,
    accessibilityLabel = tr(isCloseButton ? 'common.close' : 'common.back'),
    ...button
  }: HeaderIconProps & Connected) => {
    if (!shouldIgnoreProductCreateMode && !isProductCreate) return <View />;

    const goBack = () => {
      if (shouldSetProductCreateMode) setCreateMode?.();
      callback?.();
      if (navigation && getState) goBackTo(backActionRoute, navigation, getState);
    };

    return (
      <NavBarButton {...button} accessibilityLabel={accessibilityLabel} onPress={onPress ?? goBack}>
        <MaterialIcon
          name={iconName ?? (isCloseButton ? 'close' : 'keyboard-backspace')}
          size={24}
          color={iconColor}
          style={iconName && (button.style as ViewStyle)}
        />
      </NavBarButton>
    );
  },
  (_before, { isFocused }) => isFocused === false,
);

/** `HeaderIcon` as screens put it into their header. */
export function ConnectedHeaderIcon(props: HeaderIconProps) {
  const { getState } = useStore();
  const dispatch = useDispatch();
  return (
    <HeaderIcon
      isProductCreate={useSelector((state) => state.global.isProductCreate)}
      navigation={useNavigation()}
      getState={getState}
      setProductCreateMode={() => dispatch(setProductCreateMode())}
      {...props}
    />
  );
}
