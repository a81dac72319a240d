import { memo } from 'react';
import { Image, Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { tr } from '../../localisation/tr';

export interface SimilarPhotosBadgeProps {
  item: SourcePhoto;
  index: number;
  onShowSimilarPhotos?: (photo: SourcePhoto, index: number) => void;
  /** Without them, a tap reaches what lies beneath. */
  allowTouches?: boolean;
  /** Another place than the corner. */
  additionalStyle?: StyleProp<ViewStyle>;
}

const countOf = ({ similarPhotos }: SourcePhoto) => similarPhotos?.length ?? 0;

/** Tells how many photos of one moment stand behind this one. */
export const SimilarPhotosBadge = memo(
  ({
    item,
    index,
    onShowSimilarPhotos,
    allowTouches = true,
    additionalStyle = styles.corner,
  }: SimilarPhotosBadgeProps) => {
    const count = countOf(item);
    if (!onShowSimilarPhotos || count === 0) return null;
    const content = (
      <>
        <ThemeText style={styles.count}>{count + 1}</ThemeText>
        <Image source={ICONS.albums} style={styles.icon} tintColor={colors.white} />
      </>
    );
    const style = [styles.badge, additionalStyle];
    return allowTouches ? (
      <Pressable
        role="button"
        accessibilityLabel={tr('local_photos.similar_photos.title')}
        onPress={() => onShowSimilarPhotos(item, index)}
        style={style}
      >
        {content}
      </Pressable>
    ) : (
      <View style={[style, styles.untouchable]}>{content}</View>
    );
  },
  (before, after) => countOf(before.item) === countOf(after.item),
);

const styles = StyleSheet.create({
  badge: {
    width: 26,
    height: 26,
    borderRadius: 13,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 1,
    backgroundColor: colors.gray6,
  },
  corner: { position: 'absolute', top: 6, left: 6 },
  untouchable: { pointerEvents: 'none' },
  count: { fontSize: 11, fontFamily: 'VeltraSans-Bold', color: colors.white },
  icon: { width: 11, height: 11 },
});
