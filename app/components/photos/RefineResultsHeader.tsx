/*
 * Draws a pressable header with the title of the current album and, unless hidden, its number of
 * photos. It keeps no state; a press anywhere on it calls `onRefine`, and the parent decides what
 * opens.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { MaterialIcon } from '../../common/icons/MaterialIcon';
import { colors } from '../../common/theme/colors';
import { ThemeText } from '../../common/theme/ThemeText';
import { tr } from '../../localisation/tr';
import { trCount } from '../../localisation/trCount';
import type { PhotoAlbum } from '../../state/PhotoAlbum';

export interface RefineResultsHeaderProps {
  album: PhotoAlbum;
  /**
   * Called for the whole box, not just for the arrow.
   */
  onRefine: () => void;
  /** Takes the place of the album's own. */
  assetCount?: number | null;
  /**
   * For sources whose count should not be shown; the title then stands alone.
   */
  isAssetCountHidden?: boolean;
}

/** Names the album that is shown; a tap offers the others. */
export function RefineResultsHeader({
  album,
  onRefine,
  assetCount = album.assetCount,
  isAssetCountHidden,
}: RefineResultsHeaderProps) {
  // The album's count steps in where the prop is undefined, not where it is null. With an album of
  // 12, leaving the prop out shows 12, while passing null shows 0.
  return (
    <Pressable role="button" testID="refineResults" onPress={onRefine} style={styles.box}>
      <ThemeText bold style={styles.label}>
        {tr('refine_results.album')}
      </ThemeText>
      <View style={styles.line}>
        <View style={styles.name}>
          <ThemeText bold numberOfLines={1} style={styles.title}>
            {album.title}
          </ThemeText>
          <MaterialIcon name="keyboard-arrow-down" size={24} color={colors.fontPrimaryLight3} />
        </View>
        {!isAssetCountHidden && (
          <ThemeText style={styles.count}>
            {trCount('refine_results.number_of_photos', assetCount ?? 0, {
              number: assetCount ?? 0,
            })}
          </ThemeText>
        )}
      </View>
    </Pressable>
  );
}

/**
 * The name takes at most 70% of the line, which leaves room for the count. Within it the title
 * shrinks to one shortened line, so a long name does not push the arrow out.
 */
const styles = StyleSheet.create({
  box: { paddingTop: 6, paddingBottom: 10, paddingHorizontal: 8, backgroundColor: colors.white },
  label: { fontSize: 14, color: colors.fontPrimaryLight3 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  name: { maxWidth: '70%', flexDirection: 'row', alignItems: 'center' },
  title: { flexShrink: 1, fontSize: 22 },
  count: { fontSize: 14, color: colors.fontPrimaryLight3 },
});
