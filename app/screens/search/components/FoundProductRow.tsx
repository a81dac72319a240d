/*
 * Draws one found product as a pressable row, with the typed text in bold wherever it occurs in
 * the name. The name is decoded, split at the typed text, and put together again with bold pieces
 * in between.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { decodeHTML } from '../../../platform/decodeHTML';
import type { FoundProduct } from '../../../services/search/SearchAnswer';

interface FoundProductRowProps {
  product: FoundProduct;
  /** Stands out in the name, written as here. */
  typed: string;
  onPress: (product: FoundProduct) => void;
}

/**
 * memo skips a redraw when the props are unchanged by reference, so it helps as long as the caller
 * passes the same onPress and product objects.
 */
export const FoundProductRow = memo(({ product, typed, onPress }: FoundProductRowProps) => {
  // An empty title falls through to the name as well, because of ||. Decoding comes before the
  // split, so that typed is compared with the characters the user sees.
  const label = decodeHTML(product.title || product.name || '');
  // Case counts: "Red rose red" split at "red" gives "Red rose " and "", and a bold "red" is drawn
  // before the second piece. Empty typed text is kept away from split, which would otherwise cut
  // the label into single characters.
  const pieces = typed ? label.split(typed) : [label];
  return (
    <Pressable
      role="button"
      onPress={() => onPress(product)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {product.image ? (
        <PreloadableImage
          source={{ uri: product.image }}
          resizeMode="contain"
          style={styles.picture}
        />
      ) : null}
      <View style={styles.words}>
        <BMText fontStyle="bodyMedium" fontWeight="regular" numberOfLines={2}>
          {pieces.map((piece, index) => [
            index > 0 && (
              <BMText key={index} fontStyle="bodyMedium" fontWeight="bold">
                {typed}
              </BMText>
            ),
            piece,
          ])}
        </BMText>
        {product.subTitle ? (
          <BMText fontStyle="bodySmall" color={colors.neutral70} numberOfLines={1}>
            {product.subTitle}
          </BMText>
        ) : null}
      </View>
      <MaterialIcon name="arrow-forward" size={18} color={colors.neutral70} />
    </Pressable>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 60,
    paddingVertical: 8,
    paddingHorizontal: 16,
    outlineOffset: -2,
  },
  pressed: { backgroundColor: colors.neutral10 },
  picture: { width: 40, height: 40 },
  words: { flex: 1 },
});
