import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { testNames } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { useLatest } from '../../helpers/useLatest';
import { trCount } from '../../localisation/trCount';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import { useSelector } from '../../state/hooks';

/** Ends the choice of photos. */
export function AddPhotosBar({ onPressButton }: { onPressButton: () => void }) {
  const { bottom } = useInsets();
  const number = useSelector((state) => state.storagePhotoSelection.photos.length);
  const latest = useLatest(onPressButton);
  const finish = useMemo(
    () =>
      debounceTwoSeconds(() => {
        logFacebookEvents(['select_photos_end']);
        latest.current();
      }),
    [],
  );
  return (
    <View style={[styles.bar, { paddingBottom: 10 + bottom }]}>
      <ThemeButton
        title={trCount('bottom_controls_layout.add_photos', number, { number })}
        onPress={finish}
        {...testNames('addPhotosButton')}
        buttonStyle={styles.button}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    justifyContent: 'center',
    paddingTop: 10,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: colors.border,
    backgroundColor: colors.white,
  },
  button: { flexShrink: 1, maxWidth: 480 },
});
