/*
 * Draws one tappable tile: a picture over a tinted disc, then the tag and title, with an arrow in
 * the corner. `SaleTag` gets both tag texts and `isPlus`, and makes the choice between them. The
 * only state is the address of a picture that failed.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { MaterialIcon } from '../../../common/icons/MaterialIcon';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { namesOf } from '../../../common/namesOf';
import { ScaleOnPress } from '../../../common/theme/ScaleOnPress';
import { wholeWords } from '../../../common/wholeWords';
import { SaleTag } from './SaleTag';
import { wordsOf } from './wordsOf';

/**
 * Only `onPress` is required. Without `image` the disc stands alone, and without `salesTagColor`
 * it is grey.
 */
interface HomeProductTileProps {
  image?: string;
  title?: string;
  salesTagTitle?: string;
  salesPlusTagTitle?: string;
  salesTagColor?: string;
  isPlus?: boolean;
  onPress: () => void;
  testID?: string;
  style?: StyleProp<ViewStyle>;
}

/** Long words, as German and Dutch have them, must not break in the middle. */
const hasLongWord = (title = '') => /\S{13}/.test(title);

/**
 * A title with 13 or more characters in a row without a space gets the smaller letters:
 * "Kaffeevollautomat" has 17. A hyphen doesn't end the run, so joined words count as one.
 */
export function HomeProductTile({
  image,
  title,
  salesTagTitle,
  salesPlusTagTitle,
  salesTagColor,
  isPlus,
  onPress,
  testID,
  style,
}: HomeProductTileProps) {
  // Holds the address and not a flag, so a new picture gets its own try without a reset. If
  // 'a.png' fails and the prop becomes 'b.png', the two differ and the picture is drawn.
  const [broken, setBroken] = useState('');
  return (
    <ScaleOnPress
      onPress={onPress}
      style={styles.round}
      containerStyle={[styles.card, style]}
      {...namesOf(testID)}
    >
      <View style={styles.pictureArea}>
        <View style={[styles.disc, { backgroundColor: salesTagColor || colors.neutral20 }]} />
        {image && image !== broken ? (
          <PreloadableImage
            source={{ uri: image }}
            resizeMode="cover"
            onError={() => setBroken(image)}
            style={styles.picture}
          />
        ) : null}
      </View>
      <View style={styles.words}>
        <SaleTag
          title={salesTagTitle}
          plusTitle={salesPlusTagTitle}
          color={salesTagColor}
          isPlus={isPlus}
        />
        <BMText
          fontStyle="titleMedium"
          fontWeight="bold"
          numberOfLines={3}
          style={[styles.title, hasLongWord(title) && styles.small]}
        >
          {title}
        </BMText>
      </View>
      <View style={styles.arrow}>
        <MaterialIcon name="arrow-forward" size={14} color={colors.neutral90} />
      </View>
    </ScaleOnPress>
  );
}

/**
 * The disc's percentages follow the height of the tile. At the minimum of 110 it is about 210
 * high, as wide as it is, and starts about 80 above the top edge; a taller tile stretches it.
 * `overflow: 'hidden'` on the card cuts off what lies outside. In the title's style list `small`
 * comes after `title`, so its size wins.
 */
const styles = StyleSheet.create({
  round: { flexGrow: 1, borderRadius: 8 },
  // Large letters make it higher.
  card: {
    flexGrow: 1,
    flexDirection: 'row',
    minHeight: 110,
    overflow: 'hidden',
    borderRadius: 8,
    backgroundColor: colors.neutral10,
  },
  pictureArea: { width: '45%', maxWidth: 164, flexShrink: 1, justifyContent: 'center' },
  // Most of the disc lies outside: only its curve is seen.
  disc: {
    position: 'absolute',
    top: '-73%',
    right: 20,
    width: 210,
    height: '191%',
    borderRadius: 105,
    opacity: 0.45,
  },
  picture: { width: '100%', height: 110 },
  words: {
    flex: 1,
    // Where a tile is small, all pictures give way alike.
    minWidth: 174,
    justifyContent: 'center',
    gap: 4,
    paddingVertical: 8,
    paddingHorizontal: 8,
    ...wholeWords,
  },
  title: { marginRight: 30, ...wordsOf(18) },
  small: wordsOf(16),
  arrow: {
    position: 'absolute',
    right: 8,
    bottom: 8,
    width: 28,
    height: 28,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 14,
    backgroundColor: colors.white,
  },
});
