/*
 * Shows wheels for the birth date or the birth time of the selected baby. Each change is
 * dispatched to the baby's data at once, so the done button has nothing to save and merely calls
 * `onDone`. The field picks the wheel mode, the label and the stored property together.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { DateTimeWheels } from '../../../../common/inputs/DateTimeWheels';
import { colors } from '../../../../common/theme/colors';
import { ThemeText } from '../../../../common/theme/ThemeText';
import { useInsets } from '../../../../common/useInsets';
import { tr } from '../../../../localisation/tr';
import { updateBabyData } from '../../../../services/design/birthPoster/babyThunks';
import {
  babyDataSelector,
  is24hFormatForBirthPostersSelector,
  selectedBabySelector,
} from '../../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';
import type { DateField } from './BirthPosterDataFields';

/**
 * An invalid `Date` is still an object and passes a plain truth check; only its time, NaN, gives
 * it away. So `new Date('x')` is refused here just like undefined.
 */
const isReadable = (date?: Date): date is Date => !!date && !Number.isNaN(date.getTime());

interface BirthDateTimePickerProps {
  field: DateField;
  onDone: () => void;
}

export function BirthDateTimePicker({ field, onDone }: BirthDateTimePickerProps) {
  const dispatch = useDispatch();
  const { bottom } = useInsets();
  const is24h = useSelector(is24hFormatForBirthPostersSelector);
  const baby = useSelector(selectedBabySelector);
  // The one name serves both for reading the value and as the key of the update, so the two cannot
  // drift apart. For 'time' it is `timeOfBirth`, and the update is `{ timeOfBirth: chosen }`.
  const name = field === 'time' ? 'timeOfBirth' : 'dateOfBirth';
  const date = useSelector((state) => babyDataSelector(state)?.[name]);
  // The key changes with the field and the baby, for example from 'date of 0' to 'time of 0',
  // which mounts fresh wheels instead of carrying over a position from another value. Without a
  // readable date the wheels start at the present moment, but that is not stored until `onChange`
  // reports a choice.
  return (
    <View style={[styles.sheet, { paddingBottom: bottom }]}>
      <View style={styles.header}>
        <Pressable role="button" onPress={onDone} testID="birth_poster_data.picked" hitSlop={8}>
          <ThemeText bold color={colors.primary}>
            {tr('common.done')}
          </ThemeText>
        </Pressable>
      </View>
      <DateTimeWheels
        key={`${field} of ${baby}`}
        mode={field}
        date={isReadable(date) ? date : new Date()}
        is24h={is24h}
        label={tr(field === 'time' ? 'common_time_of_birth' : 'common_date_of_birth')}
        onChange={(chosen) => dispatch(updateBabyData({ [name]: chosen }))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  sheet: { backgroundColor: colors.white, minHeight: 250 },
  header: {
    height: 44,
    paddingHorizontal: 16,
    alignItems: 'flex-end',
    justifyContent: 'center',
    borderTopWidth: 1,
    borderColor: colors.border,
  },
});
