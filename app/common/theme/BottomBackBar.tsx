/*
 * Puts a round back button into the `children` of `BottomButtonBar`, which draws them before its
 * main button; everything except `onBack` passes through. Children given by a caller are replaced
 * by the back button. Its icon has no text, hence the label.
 */
import { StyleSheet } from 'react-native';
import { tr } from '../../localisation/tr';
import { MaterialIcon } from '../icons/MaterialIcon';
import { BottomButtonBar, type BottomButtonBarProps } from './BottomButtonBar';
import { colors } from './colors';
import { ThemeButton } from './ThemeButton';

/** The way on at the bottom of a page, and beside it the way back. */
export const BottomBackBar = ({
  onBack,
  ...props
}: BottomButtonBarProps & { onBack: () => void }) => (
  <BottomButtonBar {...props}>
    <ThemeButton
      secondary
      rounded
      theme="bottomBack"
      accessibilityLabel={tr('common.back')}
      onPress={onBack}
      buttonStyle={styles.back}
    >
      <MaterialIcon name="arrow-back" size={24} color={colors.fontPrimaryLight2} />
    </ThemeButton>
  </BottomButtonBar>
);

/**
 * Keeps the two buttons apart, as the bar itself sets no gap.
 */
const styles = StyleSheet.create({ back: { marginRight: 10 } });
