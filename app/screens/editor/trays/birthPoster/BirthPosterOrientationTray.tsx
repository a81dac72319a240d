/*
 * Offers left and right as the baby's orientation on a birth poster and marks the side that the
 * store holds. A press stores the new side and then applies the illustration of the current
 * sketch. The tray keeps no state of its own, so the mark moves when the selector returns the new
 * side.
 */
import { StyleSheet, View } from 'react-native';
import { colors } from '../../../../common/theme/colors';
import { OptionButton } from '../../../../components/product/OptionButton';
import { tr } from '../../../../localisation/tr';
import {
  applyBirthPosterIllustration,
  setBabyOrientation,
} from '../../../../services/design/birthPoster/babyThunks';
import { currentSketchKeySelector } from '../../../../state/birthPoster';
import { babyOrientationSelector } from '../../../../state/editorSelectors';
import { useSelector, useStore } from '../../../../state/hooks';

export function BirthPosterOrientationTray() {
  const { dispatch, getState } = useStore();
  const chosen = useSelector(babyOrientationSelector);
  return (
    <View role="radiogroup" style={styles.row}>
      {(['left', 'right'] as const).map((side) => (
        <OptionButton
          key={side}
          title={tr(`common_${side}`)}
          selected={side === chosen}
          onPress={() => {
            dispatch(setBabyOrientation(side));
            // The sketch key is read at the press, after the first dispatch, so it comes from the
            // store as that dispatch left it and not from the last render.
            dispatch(applyBirthPosterIllustration(currentSketchKeySelector(getState())));
          }}
          testID={`birth_poster_orientation_${side}_button`}
        />
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: 10,
    paddingVertical: 12,
    backgroundColor: colors.white,
  },
});
