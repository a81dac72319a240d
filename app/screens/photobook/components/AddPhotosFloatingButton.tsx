/*
 * Floats a round button over the lower right corner of the book and starts choosing photos for its
 * pages. It also exports the room a scrolling list should keep free at its end, which the book
 * screen uses as the grid's bottom padding.
 */
import { Pressable, StyleSheet } from 'react-native';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { colors } from '../../../common/theme/colors';
import { useInsets } from '../../../common/useInsets';
import { tr } from '../../../localisation/tr';
import { AnalyticsEvent } from '../../../services/analytics/AnalyticsEvent';
import { logFacebookEvents } from '../../../services/analytics/logFacebookEvents';
import { startAddMorePhotos } from '../../../services/photoSelection/startAddMorePhotos';
import { useDispatch } from '../../../state/hooks';

const SIZE = 60;
/**
 * Kept on both sides of the button in ROOM_FOR_BUTTON, which makes 60 + 2 * 16 = 92.
 */
const MARGIN = 16;
/** What lies under it can be scrolled to above it. */
export const ROOM_FOR_BUTTON = SIZE + 2 * MARGIN;

/** Chooses more photos for the book that is open. */
export function AddPhotosFloatingButton() {
  const dispatch = useDispatch();
  // The margin is counted from the insets: with a bottom inset of 34 the button sits 50 above the
  // screen's edge.
  const { bottom, right } = useInsets();
  return (
    <Pressable
      role="button"
      accessibilityLabel={tr('common.add_photos')}
      testID="view_book.add_photos"
      onPress={() => {
        dispatch(startAddMorePhotos({ purpose: 'bookPages' }));
        logFacebookEvents([AnalyticsEvent.PHOTOBOOK_FAB_ADD_PHOTO]);
      }}
      style={({ pressed }) => [
        styles.button,
        { bottom: bottom + MARGIN, right: right + MARGIN },
        pressed && styles.pressed,
      ]}
    >
      <MaterialIcon name="add" size={28} color={colors.white} />
    </Pressable>
  );
}

/**
 * The radius is half of SIZE, so the button stays a circle if SIZE changes.
 */
const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
    boxShadow: '0 2px 8px rgba(0, 0, 0, 0.3)',
  },
  pressed: { opacity: 0.8 },
});
