/*
 * Lays out the baby's fields in a scrolling area with the date and time wheels below it. One piece
 * of local state says which wheels are open, and the fields report focus to it, so keyboard and
 * wheels take turns. The caller's `frame` wraps the fields inside the scroll container.
 */
import { type ReactNode, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { KeyboardAwareScrollContainer } from '../../../../common/inputs/KeyboardAwareScrollContainer';
import { BirthDateTimePicker } from './BirthDateTimePicker';
import { BirthPosterDataFields, type DateField } from './BirthPosterDataFields';

export function BabyForm({ frame }: { frame: (fields: ReactNode) => ReactNode }) {
  // Null means that no wheels are shown; focusing a text input or pressing done returns to it.
  const [picked, setPicked] = useState<DateField | null>(null);
  return (
    <View style={styles.whole}>
      <KeyboardAwareScrollContainer
        bounces={false}
        keyboardShouldPersistTaps="handled"
        style={styles.whole}
      >
        {frame(
          <BirthPosterDataFields
            focusedField={picked}
            onFocusTextInput={() => setPicked(null)}
            onFocusDateInput={(field) => {
              // The keyboard goes first, since the wheels open at the bottom of the same form.
              Keyboard.dismiss();
              setPicked(field);
            }}
          />,
        )}
      </KeyboardAwareScrollContainer>
      {picked && <BirthDateTimePicker field={picked} onDone={() => setPicked(null)} />}
    </View>
  );
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
});
