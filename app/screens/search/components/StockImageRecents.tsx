/*
 * Lists earlier search phrases and, below them, a grid of images that were viewed. Both lists come
 * in as props, while removing and clearing go to the store as actions, so a row disappears only
 * when the parent passes a shorter list. A tap on a phrase is handed to the parent; a tap on an
 * image opens the product choice with what `printParamsOf` makes of it. An empty list takes its
 * heading with it.
 */
import { useNavigation } from '@react-navigation/native';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { Button } from '../../../common/designSystem/Button';
import { colors } from '../../../common/designSystem/colors';
import { IconButton } from '../../../common/designSystem/IconButton';
import { tr } from '../../../localisation/tr';
import { useDispatch } from '../../../state/hooks';
import {
  clearAllLastSearches,
  clearRecentlyViewed,
  deleteSearch,
  type StockImage,
} from '../../../state/studioSelection';
import { printParamsOf } from '../stockImages';
import { StockImageTile } from './StockImageTile';

const COLUMNS = 3;
/**
 * Used twice: as the padding at both sides of the grid and as the margin around each cell. So
 * neighbours stand 20 apart, and the outer tiles 20 from the edge of the grid.
 */
const MARGIN = 10;

/**
 * The button's spoken label includes the title, since two of these can be on the screen with the
 * same visible words.
 */
const Heading = ({ title, onClear }: { title: string; onClear: () => void }) => (
  <View style={styles.heading}>
    <BMText fontStyle="titleMedium" fontWeight="bold" role="heading" style={styles.title}>
      {title}
    </BMText>
    <Button
      type="text"
      size="medium"
      title={tr('common.clear_all')}
      accessibilityLabel={`${tr('common.clear_all')}: ${title}`}
      onPress={onClear}
      style={styles.clear}
    />
  </View>
);

interface StockImageRecentsProps {
  /**
   * Each phrase is the key of its row and also what `deleteSearch` gets, so the phrases must
   * differ from each other.
   */
  searches: readonly string[];
  /**
   * An image without a title is announced by its place in this list, counted from 1.
   */
  images: readonly StockImage[];
  onSearch: (phrase: string) => void;
}

export function StockImageRecents({ searches, images, onSearch }: StockImageRecentsProps) {
  const navigation = useNavigation();
  const dispatch = useDispatch();
  // Follows the window, so the tiles are measured anew after a rotation.
  const { width } = useWindowDimensions();
  // The 80 is the grid's padding, 2 × 10, and the margins of three cells, 3 × 20. In a window 380
  // wide a tile gets 100, and three cells of 120 fill the 360 between the paddings. Change it
  // along with `COLUMNS` or `MARGIN`, or the last cell wraps or a gap stays.
  const size = (width - 80) / COLUMNS;
  return (
    <View style={styles.block}>
      {searches.length > 0 ? (
        <View>
          <Heading title={tr('recent_searches')} onClear={() => dispatch(clearAllLastSearches())} />
          {searches.map((phrase) => (
            <View key={phrase} style={styles.row}>
              <Pressable
                role="button"
                onPress={() => onSearch(phrase)}
                style={({ pressed }) => [styles.phrase, pressed && styles.pressed]}
              >
                <BMText fontStyle="bodyLarge" fontWeight="regular" numberOfLines={1}>
                  {phrase}
                </BMText>
              </Pressable>
              <IconButton
                type="text"
                size={24}
                iconName="close"
                tintColor={colors.neutral70}
                accessibilityLabel={`${tr('common.remove')}: ${phrase}`}
                onPress={() => dispatch(deleteSearch(phrase))}
                style={styles.delete}
              />
            </View>
          ))}
        </View>
      ) : null}
      {images.length > 0 ? (
        <View>
          <Heading title={tr('recently_viewed')} onClear={() => dispatch(clearRecentlyViewed())} />
          <View style={styles.grid}>
            {images.map((image, index) => (
              <View key={image.id} style={styles.cell}>
                <StockImageTile
                  isCropped
                  image={image}
                  name={`${tr('recently_viewed')} ${index + 1}`}
                  size={size}
                  onPress={() =>
                    navigation.navigate('StudioAbstractProductPickModal', printParamsOf(image))
                  }
                />
              </View>
            ))}
          </View>
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { gap: 16, paddingBottom: 24 },
  // With large letters, the button stands below the words.
  heading: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
  title: { flexGrow: 1, paddingLeft: 16 },
  clear: { flexGrow: 0, minHeight: 44, paddingHorizontal: 16 },
  row: { flexDirection: 'row', alignItems: 'center', paddingRight: 6 },
  phrase: { flex: 1, minHeight: 44, justifyContent: 'center', paddingLeft: 16 },
  delete: { flexGrow: 0, minHeight: 44 },
  pressed: { backgroundColor: colors.neutral10 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: MARGIN },
  cell: { marginHorizontal: MARGIN, marginVertical: MARGIN },
});
