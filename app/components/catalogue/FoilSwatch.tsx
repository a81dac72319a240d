/*
 * Shows one foil as a round radio button: a picture for a foil that has one, or a crossed-out
 * circle for the choice of no foil. The colour list decides first whether this is the "none"
 * choice, and only otherwise does the id pick a picture. Selection is held by the parent, which
 * hears of presses through `onPress`.
 */
import { Image, StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { TouchableOpacity } from '../../common/TouchableOpacity';
import { colors } from '../../common/theme/colors';
import { SpotFinishEnum } from '../../products/finishes';

/**
 * Bundled pictures by finish id. The value type admits undefined because other finishes have no
 * entry here.
 */
const PICTURES: Record<number, number | undefined> = {
  [SpotFinishEnum.FOIL_GOLD]: require('../../../image/foil/gold.png'),
  [SpotFinishEnum.FOIL_SILVER]: require('../../../image/foil/silver.png'),
  [SpotFinishEnum.FOIL_COOPER]: require('../../../image/foil/copper.png'),
};

export interface FoilSwatchProps {
  /** One of `SpotFinishEnum`. */
  spotFinishId: number | string;
  /** As the shop lists it: "#AAA,#FFFFFF,…". White in second place stands for no foil. */
  color?: string;
  /**
   * Colours the ring and is announced as the radio button's checked state.
   */
  selected?: boolean;
  disabled?: boolean;
  onPress: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

/** A foil to choose, or none. */
export function FoilSwatch({
  spotFinishId,
  color,
  selected = false,
  disabled = false,
  onPress,
  testID,
  accessibilityLabel,
}: FoilSwatchProps) {
  // For "#AAA,#FFFFFF,#BBB" the second part is "#FFFFFF", so this is true. The comparison is
  // exact: "#ffffff" or a space after the comma would not match. Without a colour list it is
  // false.
  const isNone = color?.split(',')[1] === '#FFFFFF';
  // Ids may arrive as strings, hence the conversion. An id without a picture leaves the ring empty
  // but still pressable.
  const picture = PICTURES[Number(spotFinishId)];
  return (
    <TouchableOpacity
      role="radio"
      aria-checked={selected}
      disabled={disabled}
      onPress={onPress}
      {...namesOf(testID, accessibilityLabel)}
      style={[styles.ring, selected && styles.selected, disabled && styles.disabled]}
    >
      {isNone && (
        <View style={styles.none}>
          <View style={[styles.line, styles.falling]} />
          <View style={[styles.line, styles.rising]} />
        </View>
      )}
      {!isNone && picture !== undefined && <Image source={picture} style={styles.picture} />}
    </TouchableOpacity>
  );
}

/**
 * The ring always has its border of 3, white until selected, so choosing a foil shifts nothing.
 * Inside it 60 - 2 * 3 = 54 remain, which leaves a gap of 2 around the 50 wide content.
 */
const styles = StyleSheet.create({
  ring: {
    width: 60,
    height: 60,
    borderRadius: 30,
    borderWidth: 3,
    borderColor: colors.white,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: colors.selectedBorder },
  disabled: { opacity: 0.3 },
  none: {
    width: 50,
    height: 50,
    borderRadius: 25,
    borderWidth: 1,
    borderColor: colors.grayC4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  line: { position: 'absolute', width: 30, height: 1, backgroundColor: colors.grayC4 },
  falling: { transform: [{ rotate: '45deg' }] },
  rising: { transform: [{ rotate: '315deg' }] },
  picture: { width: 50, height: 50, borderRadius: 25 },
});
