/*
 * Shows the button that finishes choosing photos, with a title that follows the store. Two facts
 * are read apart: whether anything is chosen at all, and how many of the chosen photos are new to
 * the open design. The first governs whether the button is enabled for a new book, and both
 * together govern its title. A press goes through one debounced function to the parent's callback.
 */
import { createSelector } from '@reduxjs/toolkit';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../common/namesOf';
import { colors } from '../../common/theme/colors';
import { ThemeButton } from '../../common/theme/ThemeButton';
import { useInsets } from '../../common/useInsets';
import { getIncludedPhotos } from '../../design/structure/record/getIncludedPhotos';
import { withoutPhotos } from '../../design/structure/record/photoIdentity';
import { debounceTwoSeconds } from '../../helpers/debounceTwoSeconds';
import { useLatest } from '../../helpers/useLatest';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import { logFacebookEvents } from '../../services/analytics/logFacebookEvents';
import type { PhotoPurpose } from '../../services/photoSelection/PickerParams';
import { useSelector } from '../../state/hooks';
import { selectedPhotosSelector } from '../../state/storagePhotoSelection';
import type { RootState } from '../../state/types';

/** Of the chosen photos, those that the open design doesn't show yet. */
const newPhotosCountSelector = createSelector(
  [selectedPhotosSelector, ({ designStructure }: RootState) => designStructure.photos],
  (selected, photos) => withoutPhotos(selected, getIncludedPhotos(photos)).length,
);

interface AddPhotosBarProps {
  purpose: PhotoPurpose;
  onPressButton: () => void;
}

/** Ends the choice of photos. A new book needs at least one. */
export function AddPhotosBar({ purpose, onPressButton }: AddPhotosBarProps) {
  const { bottom } = useInsets();
  // Needed beside the number, since 0 new photos has two meanings. With 5 chosen and all 5 in the
  // design the title is "done"; with none chosen it is the "add" title with 0.
  const hasPhotos = useSelector((state) => state.storagePhotoSelection.photos.length > 0);
  const number = useSelector(newPhotosCountSelector);
  // `finish` is made once and would otherwise keep the callback of the first render.
  const latest = useLatest(onPressButton);
  // Must stay the same function between renders: one made anew would know nothing of the press
  // before it, and a quick second press could finish twice.
  const finish = useMemo(
    () =>
      debounceTwoSeconds(() => {
        logFacebookEvents(['select_photos_end']);
        latest.current();
      }),
    [],
  );
  // The inset is added to the bar's own 10, so an inset of 34 gives 44 below the button.
  return (
    <View style={[styles.bar, { paddingBottom: 10 + bottom }]}>
      <ThemeButton
        title={
          hasPhotos && number === 0
            ? tr('common.done')
            : trCount('bottom_controls_layout.add_photos', number, { number })
        }
        onPress={finish}
        disabled={purpose === 'newBook' && !hasPhotos}
        {...namesOf('addPhotosButton')}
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
