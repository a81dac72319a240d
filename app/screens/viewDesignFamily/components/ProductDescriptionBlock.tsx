/*
 * Shows the description of a design as formatted text under a heading, with a list of selling
 * points above it for artistic posters.
 */
import { StyleSheet, View } from 'react-native';
import { HtmlText } from '../../../common/html/HtmlText';
import { namesOf } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';
import { describeDesign } from '../../../components/product/describeDesign';
import type { ProductDescriptionProps } from '../../../components/product/ProductDescription';
import { SellingPointsList } from '../../../components/product/SellingPointsList';
import { tr } from '../../../localisation/tr';
import { isArtisticPosterTypeId } from '../../../products/productTypePredicates';

/** The same as `ProductDescription`, under a title of its own. */
export function ProductDescriptionBlock({ design, productDescription }: ProductDescriptionProps) {
  // The design's own texts and the product's general one go in together and come back as a single
  // piece of HTML.
  const html = describeDesign(design, productDescription);
  // With no text the whole block goes, heading and selling points included, so an artistic poster
  // without a description shows neither.
  if (!html) return null;
  return (
    <View>
      {isArtisticPosterTypeId(design.productTypeId) && <SellingPointsList />}
      <ThemeText
        base
        bold
        role="heading"
        {...namesOf('view_design_family.list.product_description')}
        style={styles.title}
      >
        {tr('view_design_family.product_description')}
      </ThemeText>
      <HtmlText small html={html} />
    </View>
  );
}

const styles = StyleSheet.create({
  title: { marginVertical: 10 },
});
