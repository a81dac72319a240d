/*
 * Draws one collection as a card with an optional picture and a title of up to two lines; pressing
 * it opens the grid of the collection's designs. It keeps no state of its own and takes the
 * navigation from the screen around it.
 */
import { useNavigation } from '@react-navigation/native';
import { StyleSheet, Text, TouchableOpacity } from 'react-native';
import { testNames } from '../../../common/namesOf';
import { colors } from '../../../common/theme/colors';
import { textStyles } from '../../../common/theme/textStyles';
import { useLetterScale } from '../../../common/useLetterScale';
import { openStudioGrid } from '../../../components/catalogue/openStudioGrid';
import { StudioThumbnail } from '../../../components/catalogue/StudioThumbnail';
import type { StudioCollection } from '../../../services/studio/studioRequests';

interface StudioCollectionTileProps {
  collection: StudioCollection;
  /**
   * Used only to tell the tiles apart by name: 3 gives studio_collection.3.
   */
  designIndex: number;
}

export function StudioCollectionTile({ collection, designIndex }: StudioCollectionTileProps) {
  const navigation = useNavigation();
  // The card's width follows this scale, 158 at 1 and 316 at 2. Its height only has a lower bound,
  // 44, and can grow with the title.
  const letterScale = useLetterScale();
  const { title, thumbnailUrl, designs } = collection;
  return (
    <TouchableOpacity
      role="button"
      activeOpacity={1}
      onPress={() => openStudioGrid(navigation, title, designs)}
      {...testNames(`studio_collection.${designIndex}`)}
      style={[styles.card, { width: 158 * letterScale }]}
    >
      {thumbnailUrl ? (
        <StudioThumbnail
          thumbnail={thumbnailUrl}
          styleContainer={styles.thumbnail}
          styleItem={styles.thumbnail}
        />
      ) : null}
      <Text numberOfLines={2} style={[textStyles.body, styles.title]}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    backgroundColor: colors.white,
  },
  thumbnail: { width: 44, height: 44 },
  title: { flex: 1, paddingHorizontal: 8 },
});
