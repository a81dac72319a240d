/*
 * Renders the text about a design from HTML, below a list of selling points if the design is an
 * artistic poster.
 */
import { StyleSheet, View } from 'react-native';
import { HtmlText } from '../../common/html/HtmlText';
import { isArtisticPosterTypeId } from '../../products/productTypePredicates';
import { type DescribedDesign, describeDesign } from './describeDesign';
import { SellingPointsList } from './SellingPointsList';

export interface ProductDescriptionProps {
  design: DescribedDesign;
  /** Of the page, in HTML; goes before the design's own. */
  productDescription?: string | null;
}

export function ProductDescription({ design, productDescription }: ProductDescriptionProps) {
  const html = describeDesign(design, productDescription);
  // Without any text the whole block goes, the selling points included, so an artistic poster
  // shows them only together with a description.
  if (!html) return null;
  return (
    <View style={styles.box}>
      {isArtisticPosterTypeId(design.productTypeId) && <SellingPointsList />}
      <HtmlText small html={html} style={styles.text} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { paddingHorizontal: 5 }, text: { marginTop: 16 } });
