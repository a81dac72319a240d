/*
 * Picks the component for a section of the studio page by its type and puts the common spacing
 * around it; memo skips the drawing while the section object stays the same.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { StudioDesignsCarousel } from '../../../components/catalogue/StudioDesignsCarousel';
import type { StudioPageSection } from '../../../services/studio/studioRequests';
import { StudioCollectionGrid } from './StudioCollectionGrid';
import { StudioPremiumCarousel } from './StudioPremiumCarousel';

function drawSection({ type, title, viewAllText, designs, items = [] }: StudioPageSection) {
  switch (type) {
    case 'premium_designs':
      return <StudioPremiumCarousel title={title} designs={designs} />;
    case 'designs':
      return <StudioDesignsCarousel title={title} viewAllText={viewAllText} designs={designs} />;
    case 'categories': {
      // Categories without designs are dropped: of three with 4, 0 and 2 designs, two carousels
      // remain. When none is left the result must be null, because an empty array is truthy and
      // would still draw the padded View below.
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
  // A null here also keeps away the View with its 32 of padding.
  const content = drawSection(section);
  return content && <View style={styles.section}>{content}</View>;
});

const styles = StyleSheet.create({
  section: { gap: 24, paddingBottom: 32 },
});
