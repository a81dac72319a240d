/*
 * Draws a row of radio buttons from a list of choices and keeps no state of its own. The caller
 * says through each entry's flag whether it is chosen, and a press goes straight back through that
 * entry's callback. The mark moves only when the caller renders again with changed flags.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import { wholeWords } from '../../../common/wholeWords';

export interface TypeChoice {
  /**
   * Must be unique within the list, since React tells the buttons apart by it.
   */
  key: string;
  title: string;
  testID: string;
  /**
   * Nothing here makes the choices exclude each other: each button is drawn from its own flag, so
   * the caller sets it on one at a time.
   */
  isChosen: boolean;
  onPress: () => void;
}

/** What comes before the format: a book's binding, or how a print hangs on the wall. */
export const TypeSelection = ({ choices }: { choices: readonly TypeChoice[] }) => (
  <View role="radiogroup" style={styles.row}>
    {choices.map(({ key, title, testID, isChosen, onPress }) => (
      <TouchableOpacity
        key={key}
        role="radio"
        aria-checked={isChosen}
        onPress={onPress}
        {...namesOf(testID)}
        style={[styles.choice, isChosen && styles.chosen]}
      >
        <ThemeText
          small
          center
          bold={isChosen}
          color={isChosen ? colors.fontPrimary : colors.fontPrimaryLight3}
        >
          {title}
        </ThemeText>
      </TouchableOpacity>
    ))}
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    margin: 16,
    padding: 3,
    borderRadius: 8,
    backgroundColor: colors.grayf0,
  },
  choice: {
    flex: 1,
    ...wholeWords,
    minHeight: 44,
    paddingHorizontal: 8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 6,
  },
  chosen: { backgroundColor: colors.white },
});
