/*
 * Draws one format as a square tile with its picture, title and optional badge, and passes the
 * item back when pressed. While the format is opening, the tile is disabled and a pale layer with
 * a spinner covers it. With large letters a tile takes the full width instead of half.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { colors as designColors } from '../../../common/designSystem/colors';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { keepSizes } from '../../../common/keepSizes';
import { Spinner } from '../../../common/loading/Spinner';
import { namesOf } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { ScaleOnPress } from '../../../common/theme/ScaleOnPress';
import { ThemeText } from '../../../common/theme/ThemeText';
import { useLetterScale } from '../../../common/useLetterScale';
import type { CatalogItem } from '../../../products/AppLanding';

interface FormatTileProps {
  item: CatalogItem;
  isOpening: boolean;
  /**
   * Takes the item as an argument, so one function can serve all tiles. It has to stay the same
   * between renders for memo to have an effect.
   */
  onPress: (item: CatalogItem) => void;
}

export const FormatTile = memo(({ item, isOpening, onPress }: FormatTileProps) => {
  // Two side by side would cut their sizes.
  const isAlone = useLetterScale() > 1.4;
  // The label joins title and badge, as in "Mug, New"; filter(Boolean) drops a missing part and
  // with it the stray comma. A tile that stands alone also lifts the limit of two title lines.
  return (
    <View style={[styles.cell, isAlone && styles.alone]}>
      <ScaleOnPress
        onPress={() => onPress(item)}
        disabled={isOpening}
        aria-busy={isOpening}
        accessibilityLabel={[item.title, item.badgeText].filter(Boolean).join(', ')}
        {...namesOf(item.name)}
        containerStyle={styles.tile}
      >
        <PreloadableImage
          source={{ uri: item.productImageUrl }}
          resizeMode="contain"
          style={styles.picture}
        />
        <View style={styles.title}>
          <ThemeText small center numberOfLines={isAlone ? undefined : 2} style={styles.line}>
            {keepSizes(item.title ?? '')}
          </ThemeText>
        </View>
        {item.badgeText ? (
          <View style={styles.badge}>
            <ThemeText tiny bold color={colors.white}>
              {item.badgeText}
            </ThemeText>
          </View>
        ) : null}
        {isOpening && (
          <View style={styles.opening}>
            <Spinner color={colors.fontPrimaryLight3} />
          </View>
        )}
      </ScaleOnPress>
    </View>
  );
});

/**
 * The picture takes whatever height the title leaves in the square. Title height and line height
 * belong together: 36 is two lines of 18, so change both or neither. Badge and spinner layer are
 * positioned absolutely and don't push the picture around, and overflow clips the layer to the
 * rounded corners.
 */
const styles = StyleSheet.create({
  cell: { width: '50%', padding: 6 },
  alone: { width: '100%' },
  tile: {
    aspectRatio: 1,
    padding: 12,
    gap: 8,
    borderRadius: 8,
    overflow: 'hidden',
    backgroundColor: colors.grayf7,
  },
  picture: { flex: 1, width: '100%' },
  // Room for two lines, so that the pictures beside one another are alike.
  title: { minHeight: 36, justifyContent: 'center' },
  line: { lineHeight: 18 },
  badge: {
    position: 'absolute',
    top: 8,
    left: 8,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 4,
    backgroundColor: designColors.secondary70,
  },
  opening: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: 'rgba(255, 255, 255, 0.6)',
  },
});
