/*
 * Puts a translated bold heading above `MoreDetailsLink`, and renders nothing when the content is
 * missing or has no product details, so the heading never stands over an empty block. The link
 * gets the same content object, unchanged.
 */
import { StyleSheet, View } from 'react-native';
import { namesOf } from '../../../common/namesOf';
import { ThemeText } from '../../../common/theme/ThemeText';
import {
  MoreDetailsLink,
  type MoreDetailsLinkProps,
} from '../../../components/product/MoreDetailsLink';
import { tr } from '../../../localisation/tr';

/** The same as `MoreDetailsLink`, under a title of its own. */
export const ProductDetailsBlock = ({ content }: MoreDetailsLinkProps) =>
  content?.productDetails ? (
    <View>
      <ThemeText
        base
        bold
        role="heading"
        {...namesOf('view_design_family.list.product_details')}
        style={styles.title}
      >
        {tr('view_design_family.product_details')}
      </ThemeText>
      <MoreDetailsLink content={content} />
    </View>
  ) : null;

const styles = StyleSheet.create({ title: { marginVertical: 10 } });
