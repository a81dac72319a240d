/*
 * Feeds the shared finish tray with the trims that the design offers, each drawn as a small grey
 * card in its own corner shape. A press writes the trim's id into the design, and the selector
 * then marks the new swatch. The shape is drawn from styles, so unlike foils the swatches need
 * nothing from the fetched filters, though the tray still waits for them.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { tr } from '../../localisation/tr';
import { TrimIdEnum } from '../../products/finishes';
import { sameId } from '../../services/catalogue/sameId';
import { isTrimBlockedByFoilSelector, trimIdSelector } from '../../state/designOptionSelectors';
import * as designStructure from '../../state/designStructure';
import { useDispatch, useSelector } from '../../state/hooks';
import type { TextKey } from '../../translations/en-XX';
import { type FinishId, FinishOptions } from './FinishOptions';

interface TrimSwatchProps {
  trimId: FinishId;
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
  testID: string;
  accessibilityLabel: string;
}

/**
 * Behaves as one radio button of the group that the tray sets up, and keeps no state: whether it
 * is checked comes from the parent. The id is turned into a number before the comparison because
 * it may arrive as a string. A trim other than rounded corners gets the plain square card.
 */
const TrimSwatch = ({
  trimId,
  selected,
  disabled,
  onPress,
  testID,
  accessibilityLabel,
}: TrimSwatchProps) => (
  <TouchableOpacity
    role="radio"
    aria-checked={selected}
    disabled={disabled}
    onPress={onPress}
    {...namesOf(testID, accessibilityLabel)}
    style={[styles.swatch, selected && styles.selected, disabled && styles.disabled]}
  >
    <View style={[styles.card, Number(trimId) === TrimIdEnum.ROUNDED_CORNERS && styles.rounded]} />
  </TouchableOpacity>
);

export function TrimTray() {
  const dispatch = useDispatch();
  const offered = useSelector((state) => state.designStructure.trims) ?? [];
  const chosen = useSelector(trimIdSelector);
  // One flag drives both the notice and the disabled swatches, so the tray cannot explain a block
  // while still taking presses.
  const isBlocked = useSelector(isTrimBlockedByFoilSelector);

  return (
    <FinishOptions
      kind="trims"
      testID="trim"
      label={tr('card_editor.trim')}
      options={offered}
      selected={chosen}
      notice={isBlocked ? 'trim_options_disabled' : undefined}
      nameOf={(id) => tr(`trim_option.${id}.name` as TextKey)}
      drawOption={(id, names) => (
        <TrimSwatch
          key={id}
          trimId={id}
          selected={sameId(id, chosen)}
          disabled={isBlocked}
          onPress={() => dispatch(designStructure.setData({ trimId: id }))}
          {...names}
        />
      )}
    />
  );
}

/**
 * The swatch has a transparent border from the start, so selecting it changes colours only and
 * does not shift the card inside.
 */
const styles = StyleSheet.create({
  swatch: {
    width: 60,
    height: 60,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderColor: 'transparent',
  },
  selected: { borderColor: colors.selectedBorder, backgroundColor: colors.lightBlue2 },
  disabled: { opacity: 0.3 },
  card: {
    width: 25,
    height: 25,
    borderWidth: 1,
    borderColor: '#646464',
    backgroundColor: '#d4d4d4',
  },
  rounded: { borderRadius: 7 },
});
