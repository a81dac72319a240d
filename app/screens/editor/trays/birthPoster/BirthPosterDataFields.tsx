/*
 * Draws the fields of the selected baby: name, date, time, and weight and height in the chosen
 * unit system. Values come straight from the store and each edit is dispatched straight back, so
 * there is no draft to save or discard. Dates are not edited here; a press is passed up through
 * `onFocusDateInput`, and the parent returns the open field as `focusedField`.
 */
import type { KeyboardTypeOptions } from 'react-native';
import { StyleSheet, View } from 'react-native';
import { TwoOptionToggle } from '../../../../common/inputs/TwoOptionToggle';
import { ThemeText } from '../../../../common/theme/ThemeText';
import type { BabyData } from '../../../../design/birthPoster/BabyData';
import {
  generateDateOfBirthText,
  generateTimeOfBirthText,
} from '../../../../design/birthPoster/writeBabyTexts';
import { tr } from '../../../../localisation/tr';
import { UnitType } from '../../../../localisation/UnitType';
import { updateBabyData } from '../../../../services/design/birthPoster/babyThunks';
import { setSpecializedState } from '../../../../state/editor';
import {
  babyDataSelector,
  is24hFormatForBirthPostersSelector,
} from '../../../../state/editorSelectors';
import { useDispatch, useSelector } from '../../../../state/hooks';
import type { TextKey } from '../../../../translations/en-XX';
import { BirthPosterDataField, DateInputField } from './BirthPosterDataField';

/**
 * Doubles as the wheel mode in `BirthDateTimePicker`, so the two words must remain ones that the
 * wheels accept.
 */
export type DateField = 'date' | 'time';

interface BirthPosterDataFieldsProps {
  /** Whose wheels are shown. */
  focusedField: DateField | null;
  /**
   * Lets the parent close the wheels when the keyboard is about to be used.
   */
  onFocusTextInput: () => void;
  onFocusDateInput: (field: DateField) => void;
}

/**
 * The properties typed on a numeric keyboard. The first two are shown for metric units, the other
 * three for imperial.
 */
type Measure =
  'weightInGrams' | 'heightInCMs' | 'weightInPounds' | 'weightInOunces' | 'heightInInches';

/**
 * Stands in while the store has no data for the baby, so that the form can be drawn with blank
 * fields. Being a constant, it is the same object on each render.
 */
const NOBODY: BabyData = {};

export function BirthPosterDataFields({
  focusedField,
  onFocusTextInput,
  onFocusDateInput,
}: BirthPosterDataFieldsProps) {
  const dispatch = useDispatch();
  const baby = useSelector(babyDataSelector) ?? NOBODY;
  // The clock format is kept in the specialized state, not among the baby's data, and so is
  // written by another action than the other fields.
  const is24h = useSelector(is24hFormatForBirthPostersSelector);
  // Anything but imperial counts as metric, including a unit type not yet set.
  const isImperial = baby.unitType === UnitType.Imperial;

  // This and the helpers below are called as functions and not used as components. A component
  // defined in here would be a new type on each render, and React would remount the input and drop
  // its focus with each key. A missing value or 0 shows as blank. What is typed is sent on as a
  // string: '3500' in the grams field dispatches `{ weightInGrams: '3500' }`.
  const text = (
    key: string,
    titleKey: TextKey,
    field: 'name' | Measure,
    keyboardType?: KeyboardTypeOptions,
  ) => (
    <BirthPosterDataField
      title={tr(titleKey)}
      value={String(baby[field] || '')}
      keyboardType={keyboardType}
      onChangeText={(value) => dispatch(updateBabyData({ [field]: value }))}
      onFocus={onFocusTextInput}
      testID={`birth_poster_data.${key}`}
    />
  );
  // Giving a keyboard type also turns off the capitals in `BirthPosterDataField`.
  const measure = (key: string, titleKey: TextKey, field: Measure) =>
    text(key, titleKey, field, 'numeric');
  // The value is the finished text, not a `Date`; if none was generated, the row is blank.
  const date = (field: DateField, titleKey: TextKey, value = '') => (
    <DateInputField
      title={tr(titleKey)}
      text={value}
      focused={focusedField === field}
      onFocus={() => onFocusDateInput(field)}
      testID={`birth_poster_data.${field}`}
    />
  );

  // Both toggles speak in positions: for the clock 0 is 24 hours and 1 is 12, for the units 0 is
  // metric and 1 imperial. The option order and the numbers in the callbacks must change together.
  // Switching units sends only `unitType`; the measure fields then follow from `isImperial`.
  return (
    <>
      {text('name', 'my_account.live_chat_form_name_hint', 'name')}
      {date('date', 'common_date_of_birth', generateDateOfBirthText(baby))}
      <ThemeText size={18} bold style={styles.label}>
        {tr('time_format')}
      </ThemeText>
      <TwoOptionToggle
        label={tr('time_format')}
        options={['24H', '12H']}
        defaultOption={is24h ? 0 : 1}
        onSelectOption={(option) => dispatch(setSpecializedState({ is24hFormat: option === 0 }))}
        style={styles.toggle}
      />
      {date('time', 'common_time_of_birth', generateTimeOfBirthText(baby, is24h))}
      <TwoOptionToggle
        options={[tr('common_unit_system_metric'), tr('common_unit_system_imperial')]}
        defaultOption={isImperial ? 1 : 0}
        onSelectOption={(option) =>
          dispatch(updateBabyData({ unitType: option ? UnitType.Imperial : UnitType.Metric }))
        }
        style={styles.toggle}
      />
      {isImperial ? (
        <>
          <View style={styles.pair}>
            <View style={styles.half}>
              {measure('weight-pounds', 'common_weight_in_pounds', 'weightInPounds')}
            </View>
            <View style={styles.half}>
              {measure('weight-ounces', 'common_weight_in_ounces', 'weightInOunces')}
            </View>
          </View>
          {measure('height-inches', 'common_height_in_inches', 'heightInInches')}
        </>
      ) : (
        <>
          {measure('weight-grams', 'common_weight_in_grams', 'weightInGrams')}
          {measure('height-cm', 'common_height_in_cms', 'heightInCMs')}
        </>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  label: { marginBottom: 6 },
  toggle: { marginBottom: 16 },
  pair: { flexDirection: 'row', gap: 10 },
  half: { flex: 1 },
});
