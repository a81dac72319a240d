/*
 * Shows designs as a row of cards that scrolls sideways, under a heading with an optional link to
 * all of them. The link runs the caller's action if there is one and otherwise opens a grid from
 * the same title and designs. Each card handles its own press, so the row only passes it a design
 * and an index.
 */
import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { FlatList, type ListRenderItem, Pressable, StyleSheet, Text, View } from 'react-native';
import { useHalf } from '../../common/inputs/useHalf';
import { textStyles } from '../../common/theme/textStyles';
import { wholeWords } from '../../common/wholeWords';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { openStudioGrid } from './openStudioGrid';
import { StudioDesignCard } from './StudioDesignCard';

interface StudioDesignsCarouselProps {
  title?: string;
  /**
   * Text of the link. If it is missing or empty there is no link, even when an action is given.
   */
  viewAllText?: string;
  /** In place of the designs' category. */
  viewAllAction?: () => void;
  /**
   * Without designs the heading still shows, above an empty row.
   */
  designs?: AbstractDesign[];
}

/**
 * Defined outside the component, so the list gets the same function on every render. The index
 * also lets the card recognise the first place in the row.
 */
const renderDesign: ListRenderItem<AbstractDesign> = ({ item, index }) => (
  <StudioDesignCard horizontalSpacing design={item} designIndex={index} />
);

export const StudioDesignsCarousel = memo(
  ({ title = '', viewAllText, viewAllAction, designs = [] }: StudioDesignsCarouselProps) => {
    const navigation = useNavigation();
    const halfOfRow = useHalf();
    // Keys join index and id, so a design listed twice stays unique: "0 17" and "3 17". Inserting
    // at the front therefore changes the keys of all that follow. A window of 3 keeps about one
    // screen width of cards rendered on either side of the visible part.
    return (
      <View>
        <View style={styles.heading}>
          <Text role="heading" style={[textStyles.title, halfOfRow, wholeWords as object]}>
            {title}
          </Text>
          {viewAllText ? (
            <Pressable
              role="button"
              accessibilityLabel={`${viewAllText}: ${title}`}
              onPress={viewAllAction ?? (() => openStudioGrid(navigation, title, designs))}
              style={styles.viewAll}
            >
              <Text style={[textStyles.body, styles.underlined]}>{viewAllText}</Text>
            </Pressable>
          ) : null}
        </View>
        <FlatList
          horizontal
          data={designs}
          keyExtractor={({ designId }, index) => `${index} ${designId}`}
          renderItem={renderDesign}
          initialNumToRender={3}
          windowSize={3}
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.row}
        />
      </View>
    );
  },
);

/**
 * The heading's left padding of 24 matches the first card's left margin. At the far end, the last
 * card's right margin of 12 and the row's padding of 12 add up to the same 24.
 */
const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    columnGap: 12,
    paddingLeft: 24,
  },
  viewAll: {
    minHeight: 44,
    justifyContent: 'center',
    marginLeft: 'auto',
    paddingHorizontal: 24,
  },
  underlined: { textDecorationLine: 'underline' },
  // Room for the frames' shadows.
  row: { paddingRight: 12, paddingBottom: 12 },
});
