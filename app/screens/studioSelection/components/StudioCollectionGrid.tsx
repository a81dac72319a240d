import { useMemo } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { textStyles } from '../../../common/theme/textStyles';
import type { StudioCollection } from '../../../services/studio/studioRequests';
import { splitIntoRows } from '../splitIntoRows';
import { StudioCollectionTile } from './StudioCollectionTile';

interface StudioCollectionGridProps {
  title?: string;
  items?: StudioCollection[];
}

export function StudioCollectionGrid({ title, items = [] }: StudioCollectionGridProps) {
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

const styles = StyleSheet.create({
  title: { marginBottom: 12, paddingHorizontal: 24 },
  rows: { flexDirection: 'column', gap: 12, paddingHorizontal: 24 },
  row: { flexDirection: 'row', gap: 12 },
});
