import { useRef } from 'react';
import { Platform, Pressable, ScrollView, StyleSheet } from 'react-native';
import { tr } from '../../localisation/tr';
import { BMText } from '../designSystem/BMText';
import { colors } from '../designSystem/colors';
import { namesOf } from '../namesOf';
import { BottomSheet } from './BottomSheet';

export interface SheetAction {
  title: string;
  onPress: () => void;
  isDestructive?: boolean;
  testID?: string;
}

export interface ActionSheetProps {
  /** Keep it mounted and hide it with this: an iPhone runs the action only when the sheet is gone. */
  isVisible: boolean;
  onClose: () => void;
  title?: string;
  /** "Cancel" comes last by itself. */
  actions: readonly SheetAction[];
}

/** Offers what can be done with a thing. */
export function ActionSheet({ isVisible, onClose, title, actions }: ActionSheetProps) {
  const chosen = useRef<() => void>(undefined);

  function choose({ onPress }: SheetAction) {
    // A second tap, while the sheet goes.
    if (!isVisible) return;
    onClose();
    // It may open a modal, and an iPhone shows none while another one closes.
    if (Platform.OS === 'ios') chosen.current = onPress;
    else onPress();
  }

  return (
    <BottomSheet
      isVisible={isVisible}
      onClose={onClose}
      onClosed={() => {
        chosen.current?.();
        chosen.current = undefined;
      }}
      title={title}
    >
      <ScrollView style={styles.rows}>
        {actions.map((action) => (
          <Row key={action.title} {...action} onPress={() => choose(action)} />
        ))}
        <Row title={tr('common.cancel')} onPress={onClose} isQuiet />
      </ScrollView>
    </BottomSheet>
  );
}

const Row = ({
  title,
  onPress,
  isDestructive,
  isQuiet,
  testID,
}: SheetAction & { isQuiet?: boolean }) => (
  <Pressable
    role="button"
    {...namesOf(testID)}
    onPress={onPress}
    style={({ pressed }) => [styles.row, pressed && styles.pressed]}
  >
    <BMText
      fontStyle="bodyLarge"
      fontWeight="regular"
      center
      color={isDestructive ? colors.destructive70 : isQuiet ? colors.neutral70 : undefined}
    >
      {title}
    </BMText>
  </Pressable>
);

const styles = StyleSheet.create({
  rows: { flexGrow: 0 },
  row: {
    minHeight: 52,
    paddingVertical: 14,
    paddingHorizontal: 20,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: colors.neutral20,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.neutral10 },
});
