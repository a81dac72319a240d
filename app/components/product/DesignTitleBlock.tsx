/*
 * Stacks the heading of a design page in the centre: an icon for studio selections, the category,
 * the design's name and its author. Each part is left out when its data is missing. Name and
 * author also depend on the product type, unless the design is a studio selection.
 */
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../common/images/ICONS';
import { linkTo } from '../../common/linkTo';
import { ThemeText } from '../../common/theme/ThemeText';
import {
  isDesignNameShownForProductType,
  type ProductTypeIdLike,
} from '../../products/productTypePredicates';
import { type DesignAuthor, describeAuthor } from './designAuthor';

export interface DesignTitleBlockProps extends DesignAuthor {
  productTypeId: ProductTypeIdLike;
  categoryName?: string | null;
  designName?: string | null;
  isStudioSelectionDesign?: boolean;
  /**
   * Passed through `linkTo` to the author's line, the one part of the block that takes a handler.
   */
  onAuthorNamePress?: () => void;
}

export function DesignTitleBlock({
  productTypeId,
  categoryName,
  designName,
  isStudioSelectionDesign,
  onAuthorNamePress,
  ...design
}: DesignTitleBlockProps) {
  // One flag rules both name and author: a product type that hides the name hides the author, too.
  // A studio selection overrides the type.
  const hasName = isStudioSelectionDesign || isDesignNameShownForProductType(productTypeId);
  // `design` is what remains of the props, the `DesignAuthor` fields. When the name is hidden
  // `describeAuthor` isn't called, and the falsy result drops the line.
  const author = hasName && describeAuthor(design);
  return (
    <View style={styles.column}>
      {isStudioSelectionDesign && (
        <Image source={ICONS.studioSelectionIconBig} style={styles.icon} />
      )}
      {categoryName ? (
        <ThemeText h6 bold center role="heading">
          {categoryName}
        </ThemeText>
      ) : null}
      {hasName && designName ? (
        <ThemeText h6 bold center role="heading">
          {designName}
        </ThemeText>
      ) : null}
      {author ? (
        <ThemeText small center style={styles.author} {...linkTo(onAuthorNamePress)}>
          {author}
        </ThemeText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 4 },
  icon: { marginBottom: 4 },
  author: { paddingVertical: 12 },
});
