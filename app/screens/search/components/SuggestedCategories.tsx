/*
 * A titled row of category tiles that scrolls sideways. Without a section, or with an empty one,
 * nothing is rendered, not even the title.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { tr } from '../../../localisation/tr';
import type { SearchCategory, SearchSection } from '../../../services/search/searchRequests';
import { CategoryTile } from './CategoryTile';

interface SuggestedCategoriesProps {
  /** None before the shop has answered. */
  section?: SearchSection<SearchCategory>;
  /**
   * While the keyboard is open, the first tap already gets here: without
   * `keyboardShouldPersistTaps`, the row would use it up to close the keyboard.
   */
  onPress: (category: SearchCategory) => void;
}

export const SuggestedCategories = ({ section, onPress }: SuggestedCategoriesProps) =>
  section?.data.length ? (
    <View>
      <BMText fontStyle="titleSmall" fontWeight="bold" role="heading" style={styles.title}>
        {tr(section.title)}
      </BMText>
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={styles.row}
      >
        {section.data.map((category) => (
          <CategoryTile
            key={category.id}
            title={category.title}
            image={category.image}
            onPress={() => onPress(category)}
          />
        ))}
      </ScrollView>
    </View>
  ) : null;

/**
 * The row's padding belongs to its scrolled content, so the first tile lines up with the title,
 * yet tiles can move up to the edge.
 */
const styles = StyleSheet.create({
  title: { paddingHorizontal: 16, paddingBottom: 12 },
  row: { gap: 12, paddingHorizontal: 16, paddingBottom: 16 },
});
