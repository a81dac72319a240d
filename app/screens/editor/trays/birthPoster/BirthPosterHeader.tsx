/*
 * Shows a numbered tab for each baby and stores the index of the tapped one. That index is shared
 * state: `BirthDateTimePicker` reads it as well, so a tap here also switches the wheels. Nothing
 * is drawn when there is no choice to make.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { namesOf } from '../../../../common/namesOf';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { setSpecializedState } from '../../../../state/editor';
import {
  birthPosterOf,
  numberOfBabiesSelector,
  selectedBabySelector,
} from '../../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';

export function BirthPosterHeader({ testID = 'birth_poster_header' }) {
  const dispatch = useDispatch();
  const numberOfBabies = useSelector(numberOfBabiesSelector);
  const selectedBaby = useSelector(selectedBabySelector);
  // The poster or its list of babies may be absent; the tabs are then still drawn from the count,
  // just without names.
  const babies = useSelector((state) => birthPosterOf(state)?.babyData);
  // Zero or one baby needs no tabs. The hooks have all run by now, so this return cannot change
  // their order.
  if (numberOfBabies <= 1) return null;
  // The index counts from 0 in the store and in the test IDs, but people see it from 1. The second
  // baby, named Anna, gets the text '2 Anna'; without a name, `trim` leaves '2'.
  return (
    <View role="tablist" style={styles.row}>
      {Array.from({ length: numberOfBabies }, (_, index) => (
        <Pressable
          key={`baby ${index + 1}`}
          role="tab"
          aria-selected={index === selectedBaby}
          onPress={() => dispatch(setSpecializedState({ selectedBaby: index }))}
          {...namesOf(`${testID}.${index}`, `${index + 1} ${babies?.[index]?.name ?? ''}`.trim())}
          style={[styles.button, index === selectedBaby && styles.selected]}
        >
          <View style={styles.badge}>
            <ThemeText small bold white>
              {index + 1}
            </ThemeText>
          </View>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * Each tab has a transparent bottom border, so selecting one only colours the line and nothing
 * moves.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center' },
  button: {
    width: 52,
    height: 46,
    alignItems: 'center',
    justifyContent: 'center',
    borderBottomWidth: 2,
    borderBottomColor: 'transparent',
  },
  selected: { borderBottomColor: colors.primary },
  badge: {
    width: 26,
    height: 26,
    borderRadius: 13,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.grey82,
  },
});
