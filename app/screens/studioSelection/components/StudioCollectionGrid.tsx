/*
 * Shows a section's collections as a heading over rows of tiles that scroll sideways together.
 * splitIntoRows deals the items into at most three rows, and a pressed tile opens the grid of its
 * collection's designs. Titles are the keys of rows and tiles, so they have to differ within a
 * section.
 */
import { useNavigation } from '@react-navigation/native';
import { useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { textStyles } from '../../../common/theme/textStyles';
import { useLetterScale } from '../../../common/useLetterScale';
import { openStudioGrid } from '../../../components/catalogue/openStudioGrid';
import { StudioThumbnail } from '../../../components/catalogue/StudioThumbnail';
import type { StudioCollection } from '../../../services/studio/studioRequests';
import { splitIntoRows } from '../splitIntoRows';

interface StudioCollectionTileProps {
  collection: StudioCollection;
  designIndex: number;
}

/**
 * designIndex only goes into the tile's name, such as studio_collection.3; the grid is opened with
 * the title and the designs.
 */
function StudioCollectionTile({ collection, designIndex }: StudioCollectionTileProps) {
  const navigation = useNavigation();
  // Widens the tile along with the letters: at a scale of 1.5 it is 237 wide instead of 158.
  const letterScale = useLetterScale();
  const { title, thumbnailUrl, designs } = collection;
  return (
    <TouchableOpacity
      role="button"
      activeOpacity={1}
      onPress={() => openStudioGrid(navigation, title, designs)}
      {...namesOf(`studio_collection.${designIndex}`)}
      style={[styles.card, { width: 158 * letterScale }]}
    >
      {thumbnailUrl ? (
        <StudioThumbnail
          thumbnail={thumbnailUrl}
          styleContainer={styles.thumbnail}
          styleItem={styles.thumbnail}
        />
      ) : null}
      <Text numberOfLines={2} style={[textStyles.body, styles.tileTitle]}>
        {title}
      </Text>
    </TouchableOpacity>
  );
}

interface StudioCollectionGridProps {
  title?: string;
  items?: StudioCollection[];
}

export function StudioCollectionGrid({ title, items = [] }: StudioCollectionGridProps) {
  // Seven items become rows of 3, 3 and 1. A tile's index is counted with the length of the first
  // row, so the last one gets 2 * 3 + 0 = 6, its place in items. This holds because only the last
  // row may be shorter. Without items there are no rows, and rows[0] is not read.
  const rows = useMemo(() => splitIntoRows(items), [items]);
  return (
    <View>
      <Text role="heading" style={[textStyles.title, styles.title]}>
        {title}
      </Text>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={styles.rows}
      >
        {rows.map((row, rowIndex) => (
          <View key={row[0]!.title} style={styles.row}>
            {row.map((collection, index) => (
              <StudioCollectionTile
                key={collection.title}
                collection={collection}
                designIndex={rowIndex * rows[0]!.length + index}
              />
            ))}
          </View>
        ))}
      </ScrollView>
    </View>
  );
}

/**
 * The column keeps the rows below each other, since the content of a horizontal scroll view would
 * otherwise run in one line.
 */
const styles = StyleSheet.create({
  title: { marginBottom: 12, paddingHorizontal: 24 },
  rows: { flexDirection: 'column', gap: 12, paddingHorizontal: 24 },
  row: { flexDirection: 'row', gap: 12 },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    backgroundColor: colors.white,
  },
  thumbnail: { width: 44, height: 44 },
  tileTitle: { flex: 1, paddingHorizontal: 8 },
});
