/*
 * Lets the customer type the width and height of a wall in centimetres or inches. A typed text
 * goes through `readLength` into centimetres, then through `check`, which limits it and reports
 * both sides to the parent in millimetres. While a field is being edited it shows the raw text; on
 * leaving it, the text gives way to the limited size. `size` stays in centimetres throughout, so
 * switching units converts nothing that is stored.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Announcement } from '../../common/Announcement';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { ICONS } from '../../common/images/ICONS';
import { FormTextInput } from '../../common/inputs/FormTextInput';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { HtmlInfoModal } from '../../components/HtmlInfoModal';
import { OptionButton } from '../../components/product/OptionButton';
import type { Size } from '../../design/structure/record/DesignStructure';
import { tr } from '../../localisation/tr';
import { UnitType, unitTypeString } from '../../localisation/UnitType';
import type { ProductPageSelector } from '../../products/AbstractProduct';
import {
  CustomSizeError,
  type Dimensions,
  describeLimit,
  limitSide,
  readLength,
  type Side,
  writeLength,
  writeMetres,
} from './wallSize';

interface CustomSizeInputProps {
  productPageSelector: ProductPageSelector;
  /** What the design measures, and what it may measure. */
  dimensions: Dimensions;
  /** In millimetres, and always a size that the shop makes. */
  onCustomSizeChanged: (size: Size) => void;
}

/**
 * The order in which the buttons for the units are drawn.
 */
const UNITS = [UnitType.Metric, UnitType.Imperial];

/**
 * Names the limit that was passed, in the unit on show. The zeros only fill in for absent limits:
 * `limitSide` reports no error for a missing maximum, so "too big" is not worded with one of them.
 */
function describeError(
  error: CustomSizeError,
  { min_width = 0, max_width = 0, min_height = 0, max_height = 0 }: Dimensions,
  unit: UnitType,
) {
  switch (error) {
    case CustomSizeError.TOO_BIG_WIDTH:
      return tr('custom_width_too_big', { width: describeLimit(max_width, unit) });
    case CustomSizeError.TOO_SMALL_WIDTH:
      return tr('custom_width_too_small', { width: describeLimit(min_width, unit) });
    case CustomSizeError.TOO_BIG_HEIGHT:
      return tr('custom_height_too_big', { height: describeLimit(max_height, unit) });
    // What is left is `TOO_SMALL_HEIGHT`.
    default:
      return tr('custom_height_too_small', { height: describeLimit(min_height, unit) });
  }
}

export function CustomSizeInput({
  productPageSelector: { description, detailsTitle, details },
  dimensions,
  onCustomSizeChanged,
}: CustomSizeInputProps) {
  /** Centimetres, whatever they are shown in. */
  const [size, setSize] = useState<Size>(() => ({
    width: (dimensions.width ?? 0) / 10,
    height: (dimensions.height ?? 0) / 10,
  }));
  // Decides how sizes are written and how typed text is read. With 254 in `size`, the field shows
  // 254 or 100.
  const [unit, setUnit] = useState(UnitType.Metric);
  // One message for both fields: it belongs to the side that was checked last, and a valid entry
  // in either field clears it.
  const [error, setError] = useState<CustomSizeError>();
  // The text as typed, for the one field being edited. Writing the parsed number back at each key
  // would turn "12," into "12" before the decimals could follow.
  const [typed, setTyped] = useState<{ side: Side; text: string }>();
  const [areDetailsOpen, setAreDetailsOpen] = useState(false);

  // Sets the message, reports the whole size and returns the side's limited length in centimetres.
  // With a minimum of 500 mm, a typed 10 is 100 mm: the parent gets 500, and 50 is returned.
  function check(side: Side, centimetres: number) {
    const limited = limitSide(side, centimetres, dimensions);
    setError(limited.error);
    const other: Side = side === 'width' ? 'height' : 'width';
    // The other field may still hold more than is possible.
    const rest = limitSide(other, size[other], dimensions).length;
    // Both sides are sent in limited form, so the parent can use the size even while a field still
    // shows something out of range.
    onCustomSizeChanged({ ...size, [side]: limited.length, [other]: rest });
    return limited.length / 10;
  }

  // Called as a function and not used as a component: a component created anew in each render
  // would be mounted again each time, and the field would lose its focus while typing.
  const drawField = (side: Side) => (
    <FormTextInput
      horizontal
      ifFocusDisabled
      keyboardType="decimal-pad"
      returnKeyType="done"
      icon={side === 'width' ? ICONS.widthIcon : ICONS.heightIcon}
      accessibilityLabel={tr(side === 'width' ? 'wall_width' : 'wall_height')}
      testID={`custom_size.${side}`}
      value={typed?.side === side ? typed.text : writeLength(size[side], unit)}
      suffix={unit === UnitType.Metric ? writeMetres(size[side]) : undefined}
      onChangeText={(text) => {
        // Kept before the text is parsed, so that an empty or half-typed field can stand as it is.
        setTyped({ side, text });
        const length = readLength(text, unit);
        // Text that is no length leaves the last readable size, and the message, as they were.
        if (length === undefined) return;
        check(side, length);
        // The length is stored as typed, without its limits, so that the suffix in metres matches
        // the text. It is limited when the field is left.
        setSize({ ...size, [side]: length });
      }}
      onFocusChange={(isFocused) => {
        // Entering a field, or leaving it without typing, must not touch the size.
        if (isFocused || typed?.side !== side) return;
        // From here the field shows `size` again; if the text was unreadable, that is the last
        // length that could be read.
        setTyped(undefined);
        // Checks the stored length once more and replaces it with the limited one. As the check
        // saw the length before it was limited, the message stays and explains why the number has
        // changed.
        setSize({ ...size, [side]: check(side, size[side]) });
      }}
      style={styles.field}
    />
  );

  const { min_width = 0, min_height = 0 } = dimensions;
  // Millimetres to centimetres, then to the unit on show: minimums of 500 and 400 give "50x40". A
  // missing minimum counts as 0.
  const smallest = [min_width, min_height].map((side) => writeLength(side / 10, unit)).join('x');
  return (
    <View style={styles.block}>
      <View style={styles.row}>
        <ThemeText base bold role="heading" style={styles.title}>
          {tr('wall_size')}
        </ThemeText>
        <View role="radiogroup" aria-label={tr('wall_size')} style={styles.units}>
          {UNITS.map((each) => (
            <OptionButton
              key={each}
              title={unitTypeString[each]}
              selected={each === unit}
              onPress={() => setUnit(each)}
            />
          ))}
        </View>
      </View>
      <View style={styles.fields}>
        {drawField('width')}
        {drawField('height')}
      </View>
      {error ? (
        <Announcement isError words={describeError(error, dimensions, unit)}>
          <ThemeText small danger>
            {describeError(error, dimensions, unit)}
          </ThemeText>
        </Announcement>
      ) : null}
      <ThemeText tiny>
        {tr('common.minimum_size', { minimumSize: `${smallest} ${unitTypeString[unit]}` })}
      </ThemeText>
      {description ? (
        <View style={styles.row}>
          <ThemeText small style={styles.title}>
            {description}
          </ThemeText>
          {details ? (
            <TouchableOpacity
              role="button"
              accessibilityLabel={detailsTitle ?? tr('common_more_info')}
              onPress={() => setAreDetailsOpen(true)}
              style={styles.info}
            >
              <MaterialIcon name="info-outline" size={30} color={colors.fontPrimaryLight2} />
            </TouchableOpacity>
          ) : null}
        </View>
      ) : null}
      <HtmlInfoModal
        title={detailsTitle}
        html={details ?? ''}
        isVisible={areDetailsOpen}
        onClose={() => setAreDetailsOpen(false)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 8, paddingHorizontal: 20 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flex: 1 },
  units: { flexDirection: 'row', gap: 8 },
  // Below each other where numbers of four digits would be cut.
  fields: { flexDirection: 'row', flexWrap: 'wrap', gap: 12 },
  field: { flexGrow: 1, flexBasis: 160, paddingRight: 12, marginBottom: 0 },
  info: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' },
});
