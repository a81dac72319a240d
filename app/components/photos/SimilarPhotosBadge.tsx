/*
 * Draws a small round badge with a number and an album icon over a photo that has similar ones.
 * Without similar photos, or without a handler to show them, it draws nothing. The handler only
 * switches the badge on: it is not called here, and touches pass through.
 */
import { memo } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';

export interface SimilarPhotosBadgeProps {
  item: SourcePhoto;
  onShowSimilarPhotos?: (photo: SourcePhoto, index: number) => void;
}

/**
 * A missing list counts as 0. The memo compares by this number, so a new item with as many similar
 * photos does not draw the badge again.
 */
const countOf = ({ similarPhotos }: SourcePhoto) => similarPhotos?.length ?? 0;

/** Tells how many photos of one moment stand behind this one. */
export const SimilarPhotosBadge = memo(
  ({ item, onShowSimilarPhotos }: SimilarPhotosBadgeProps) => {
    const count = countOf(item);
    if (!onShowSimilarPhotos || count === 0) return null;
    // The photo itself is added to the count: three similar ones show as 4.
    return (
      <View style={styles.badge}>
        <ThemeText style={styles.count}>{count + 1}</ThemeText>
        <Image source={ICONS.albums} style={styles.icon} tintColor={colors.white} />
      </View>
    );
  },
  (before, after) => countOf(before.item) === countOf(after.item),
);

const styles = StyleSheet.create({
  badge: {
    position: 'absolute',
    top: 6,
    left: 6,
    width: 26,
    height: 26,
    borderRadius: 13,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 1,
    backgroundColor: colors.gray6,
    pointerEvents: 'none',
  },
  count: { fontSize: 11, fontFamily: 'VeltraSans-Bold', color: colors.white },
  icon: { width: 11, height: 11 },
});
