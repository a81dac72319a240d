/*
 * Draws one tile of the drafts list: a square picture, up to two texts below it and a round button
 * for more options. The height is also worked out here for the list, from the same line counts
 * that limit the texts, so both have to change together. A tap on the picture or texts edits the
 * design, and the round button opens its options; while the design is being deleted, both are
 * disabled and the tile is faded.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { colors } from '../../../common/designSystem/colors';
import { typeScale } from '../../../common/designSystem/FontStyle';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { Spinner } from '../../../common/loading/Spinner';
import { namesOf } from '../../../common/namesOf';
import { ScaleOnPress } from '../../../common/theme/ScaleOnPress';
import { useLetterScale } from '../../../common/useLetterScale';
import { tr } from '../../../localisation/tr';
import type { DraftItem } from '../../../state/draftItems';
import { DraftPicture } from './DraftPicture';
import { describeDraft } from './describeDraft';

/** Between the edge of the tile and the picture. */
const EDGE = 10;
const GAP = 8;

/** How high a tile is, so that the list need not measure it. */
export const getCardHeight = (width: number, letterScale: number) => {
  // Must be the same counts that the tile uses for its texts, or the rows would be too high or cut
  // the text off.
  const lines = linesOf(width, letterScale);
  const caption = lines.caption * typeScale.bodySmall.lineHeight!;
  const name = lines.name * typeScale.bodyMedium.lineHeight!;
  // The picture is as high as it is wide. Only the text grows with the letter scale, and rounding
  // up leaves no fraction of a line without room.
  return Math.ceil(width + GAP + letterScale * (caption + name));
};

/** The longest names of products, such as "Photo sur verre acrylique", take as much. */
const CAPTION = 165;

/** Half as many large letters find room in one. */
function linesOf(width: number, letterScale: number) {
  // At scale 1 a tile 172 wide gets one line for each text, and one 157 wide gets two for the
  // caption and one for the name. At scale 1.5 both texts get two lines at either width.
  const name = letterScale > 1.3 ? 2 : 1;
  return { caption: width < CAPTION ? 2 : name, name };
}

interface DraftItemCardProps {
  item: DraftItem;
  /** When it was changed, where another one in the list is called the same. */
  changedAt?: string;
  /**
   * Place in the whole list, not in the row; it goes into the test ID.
   */
  index: number;
  width: number;
  /** It is being deleted. */
  isLeaving: boolean;
  onPressEdit: (item: DraftItem) => void;
  onPressMore: (item: DraftItem) => void;
}

export const DraftItemCard = memo(
  ({ item, changedAt, index, width, isLeaving, onPressEdit, onPressMore }: DraftItemCardProps) => {
    const [caption, given] = describeDraft(item);
    // Either part may be missing: a design without a name of its own can still get the time of its
    // change here.
    const name = [given, changedAt].filter(Boolean).join(', ');
    const label = name ? `${caption}, ${name}` : caption;
    const testID = `draft_item_${index}`;
    // Without a name, the caption may use the lines of both texts, for example three instead of
    // two.
    const lines = linesOf(width, useLetterScale());
    return (
      <View style={[{ width }, isLeaving && styles.leaving]}>
        <ScaleOnPress
          {...namesOf(testID, label)}
          disabled={isLeaving}
          onPress={() => onPressEdit(item)}
        >
          <View style={[styles.picture, { height: width }]} pointerEvents="none" aria-hidden>
            <DraftPicture item={item} size={width - 2 * EDGE} />
            {isLeaving ? <Spinner color={colors.neutral90} style={styles.spinner} /> : null}
          </View>
          <BMText
            fontStyle="bodySmall"
            color={colors.neutral70}
            beside={useWindowDimensions().width - width}
            numberOfLines={name ? lines.caption : lines.caption + lines.name}
          >
            {caption.toUpperCase()}
          </BMText>
          {name ? (
            <BMText fontStyle="bodyMedium" fontWeight="regular" numberOfLines={lines.name}>
              {name}
            </BMText>
          ) : null}
        </ScaleOnPress>
        <Pressable
          role="button"
          {...namesOf(`${testID}.more`, `${tr('more_options')}: ${label}`)}
          disabled={isLeaving}
          onPress={() => onPressMore(item)}
          style={styles.more}
        >
          <View style={styles.disc}>
            <MaterialCommunityIcon name="dots-vertical" size={20} color={colors.neutral90} />
          </View>
        </Pressable>
      </View>
    );
  },
);

/**
 * The round button lies over the top right corner of the tile, its disc centred with 6 to spare on
 * each side.
 */
const styles = StyleSheet.create({
  leaving: { opacity: 0.4 },
  picture: {
    marginBottom: GAP,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 12,
    backgroundColor: colors.neutral10,
    overflow: 'hidden',
  },
  spinner: { ...StyleSheet.absoluteFill },
  // The finger needs more room than the eye.
  more: {
    position: 'absolute',
    top: 0,
    right: 0,
    width: 44,
    height: 44,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 22,
  },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: colors.white,
  },
});
