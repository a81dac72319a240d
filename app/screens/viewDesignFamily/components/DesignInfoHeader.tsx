/*
 * Renders the heading of a design page in one of two forms. Most simply it is the category name
 * alone; for studio designs and for types that go by name it is a stack of author, category and
 * design name. Each line of the stack is dropped when its text is empty, so the block shrinks to
 * what is known.
 */
import { Image, StyleSheet, View } from 'react-native';
import { ICONS } from '../../../common/images/ICONS';
import { namesOf } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';
import type { DesignTitleBlockProps } from '../../../components/product/DesignTitleBlock';
import { describeAuthor } from '../../../components/product/designAuthor';
import { isDesignNameShownForProductType } from '../../../products/productTypePredicates';

/**
 * Leaves out the press handler for the author, whose name is plain text here.
 */
export type DesignInfoHeaderProps = Omit<DesignTitleBlockProps, 'onAuthorNamePress'>;

/** What a design is called on the page where people make it their own. */
export function DesignInfoHeader({
  productTypeId,
  categoryName,
  designName,
  isStudioSelectionDesign,
  ...design
}: DesignInfoHeaderProps) {
  // A studio design gets the long form whatever its product type, so both conditions must fail for
  // the short one.
  if (!isStudioSelectionDesign && !isDesignNameShownForProductType(productTypeId)) {
    return (
      <ThemeText h5 bold role="heading" {...namesOf('view_design_family.productName')}>
        {categoryName}
      </ThemeText>
    );
  }
  // Works on the props left after the named ones are taken out, so author details reach it without
  // being listed here.
  const author = describeAuthor(design);
  return (
    <View>
      {isStudioSelectionDesign && (
        <Image source={ICONS.studioSelectionIconBig} style={styles.icon} />
      )}
      {author ? (
        <ThemeText small {...namesOf('view_design_family.artistic_author_name')}>
          {author}
        </ThemeText>
      ) : null}
      {categoryName ? (
        <ThemeText base bold {...namesOf('view_design_family.artistic_category_name')}>
          {categoryName}
        </ThemeText>
      ) : null}
      {designName ? (
        <ThemeText h5 bold role="heading" {...namesOf('view_design_family.artistic_title_line')}>
          {designName}
        </ThemeText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({ icon: { marginBottom: 8 } });
