/*
 * Lets one of several options be chosen on a wheel in a sheet at the bottom of the screen. Turning
 * the wheel changes only a draft held here; the owner hears of the choice when it is confirmed.
 * Showing and hiding stay with the owner, who is merely asked to hide the sheet.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { tr } from '../../localisation/tr';
import { MotionView, motion } from '../motion/motion';
import { TouchableOpacity } from '../TouchableOpacity';
import { colors } from '../theme/colors';
import { commonStyles } from '../theme/commonStyles';
import { ThemeText } from '../theme/ThemeText';
import { useInsets } from '../useInsets';
import { Modal } from './Modal';
import { type PickerOption, WheelPicker } from './WheelPicker';

export interface PickerModalProps {
  /** Spoken: what is chosen here. */
  label: string;
  visible?: boolean;
  options?: readonly PickerOption[];
  /** The chosen key at the start; from then on the wheel keeps its own place. */
  selectedValue?: string;
  /**
   * Called on confirming only, also when the choice is the same as before.
   */
  onValueChange?: (key: string) => void;
  /**
   * Called on cancelling, on the way back and after confirming; the owner then sets `visible` to
   * false.
   */
  onHide?: () => void;
}

export function PickerModal({
  label,
  visible = false,
  options = [],
  selectedValue = '',
  onValueChange,
  onHide,
}: PickerModalProps) {
  // Read once, at mounting. With 'DK' at the start and the wheel turned to 'DE', this is 'DE'
  // while the owner still has 'DK' until the confirming press.
  const [value, setValue] = useState(selectedValue);
  const { bottom } = useInsets();

  // The backdrop is a layer of its own, so its opacity doesn't reach the sheet. It handles no
  // taps: a tap beside the sheet closes nothing.
  return (
    <Modal
      visible={visible}
      transparent
      animationType="fade"
      onRequestClose={() => onHide?.()}
      aria-label={label}
    >
      <View style={[commonStyles.modal, styles.page]}>
        <View style={[StyleSheet.absoluteFill, styles.backdrop]} />
        <MotionView style={[styles.sheet, styles.rising, { paddingBottom: bottom }]}>
          <View style={styles.header}>
            <SheetButton title={tr('common.cancel')} onPress={() => onHide?.()} />
            <SheetButton
              title={tr('common.confirm')}
              onPress={() => {
                // The choice is handed over before the request to hide, so the owner has it by
                // then.
                onValueChange?.(value);
                onHide?.();
              }}
            />
          </View>
          <WheelPicker label={label} options={options} selectedKey={value} onChange={setValue} />
        </MotionView>
      </View>
    </Modal>
  );
}

const SheetButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <TouchableOpacity onPress={onPress} style={styles.button}>
    <ThemeText base color={colors.fontSecondary}>
      {title}
    </ThemeText>
  </TouchableOpacity>
);

/**
 * The sheet rises from 264 points below its place: the header's least height of 44 and the wheel's
 * 5 rows of 44, which is 220.
 */
const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'flex-end' },
  backdrop: { backgroundColor: colors.modalBackdropColor, opacity: 0.5 },
  sheet: { width: '100%', backgroundColor: colors.white },
  rising: motion({
    animationName: { from: { transform: [{ translateY: 264 }] } },
    animationDuration: 250,
    animationTimingFunction: 'ease-out',
  }),
  header: {
    minHeight: 44,
    flexDirection: 'row',
    justifyContent: 'space-between',
    borderTopWidth: 0.5,
    borderBottomWidth: 0.5,
    borderColor: colors.border,
    backgroundColor: colors.greyfa8,
  },
  button: { flexShrink: 1, minHeight: 44, paddingHorizontal: 16, justifyContent: 'center' },
});
