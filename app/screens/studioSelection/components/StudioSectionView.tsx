import { useNavigation } from '@react-navigation/native';
import { memo, useMemo } from 'react';
import {
  ScrollView,
  StyleSheet,
  Text,
  TouchableOpacity,
  useWindowDimensions,
  View,
} from 'react-native';
import { testNames } from '../../../common/namesOf';
import { SnapCarousel } from '../../../common/pager/SnapCarousel';
import { colors } from '../../../common/theme/colors';
import { textStyles } from '../../../common/theme/textStyles';
import { useLetterScale } from '../../../common/useLetterScale';
import { openStudioGrid } from '../../../components/catalogue/openStudioGrid';
import { StudioDesignCard } from '../../../components/catalogue/StudioDesignCard';
import { StudioDesignsCarousel } from '../../../components/catalogue/StudioDesignsCarousel';
import { StudioThumbnail } from '../../../components/catalogue/StudioThumbnail';
import type { AbstractDesign } from '../../../products/AbstractDesign';
import type { StudioCollection, StudioPageSection } from '../../../services/studio/studioRequests';
import { splitIntoRows } from '../splitIntoRows';

interface StudioPremiumCarouselProps {
  title?: string;
  designs?: AbstractDesign[];
}

/** The best, one at a time; it begins with the second, so that there is something on both sides. */
function StudioPremiumCarousel({ title, designs = [] }: StudioPremiumCarouselProps) {
  const { width } = useWindowDimensions();
  return (
    <View>
      <Text role="heading" style={[textStyles.title, styles.carouselTitle]}>
        {title}
      </Text>
      <SnapCarousel
        count={designs.length}
        width={width}
        slideWidth={0.7 * width}
        startIndex={designs.length > 1 ? 1 : 0}
        renderSlide={(index) => (
          <View style={styles.slide}>
            <StudioDesignCard premium design={designs[index]!} designIndex={index} />
          </View>
        )}
      />
    </View>
  );
}

interface StudioCollectionTileProps {
  collection: StudioCollection;
  designIndex: number;
}

function StudioCollectionTile({ collection, designIndex }: StudioCollectionTileProps) {
  const navigation = useNavigation();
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

function StudioCollectionGrid({ title, items = [] }: StudioCollectionGridProps) {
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

function drawSection({ type, title, viewAllText, designs, items = [] }: StudioPageSection) {
  switch (type) {
    case 'premium_designs':
      return <StudioPremiumCarousel title={title} designs={designs} />;
    case 'designs':
      return <StudioDesignsCarousel title={title} viewAllText={viewAllText} designs={designs} />;
    case 'categories': {
      const filled = items.filter((item) => item.designs?.length);
      if (filled.length === 0) return null;
      return filled.map((item) => (
        <StudioDesignsCarousel
          key={item.title}
          title={item.title}
          viewAllText={viewAllText}
          designs={item.designs}
        />
      ));
    }
    case 'collection':
      return <StudioCollectionGrid title={title} items={items} />;
    default:
      return null;
  }
}

/** What this app doesn't know takes no room. */
export const StudioSectionView = memo(({ section }: { section: StudioPageSection }) => {
  const content = drawSection(section);
  return content && <View style={styles.section}>{content}</View>;
});

const styles = StyleSheet.create({
  section: { gap: 24, paddingBottom: 32 },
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
  carouselTitle: { marginBottom: 4, paddingHorizontal: 24, textAlign: 'center' },
  slide: { width: '100%', paddingVertical: 12 },
});
