import { useNavigation } from '@react-navigation/native';
import { memo } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import type { DesignPageContent } from '../../../components/designPage/describeDesignPage';
import { MoreDetailsLink } from '../../../components/product/MoreDetailsLink';
import { ProductDescription } from '../../../components/product/ProductDescription';
import { productPageStyles } from '../../../components/product/productPageStyles';
import { tr } from '../../../localisation/tr';
import type { DeliveryDetail } from '../../../services/relatedProducts/relatedProductRequests';
import { Section } from './Section';

const Cells = ({ left, right, isHead }: { left: string; right: string; isHead?: boolean }) => (
  <View style={styles.cells}>
    <ThemeText tiny bold={isHead} style={styles.cell}>
      {left}
    </ThemeText>
    <ThemeText tiny bold={isHead} style={styles.cell}>
      {right}
    </ThemeText>
  </View>
);

interface InformationSectionsProps {
  content?: DesignPageContent;
  productTypeId?: number;
  deliveryMethods: readonly DeliveryDetail[];
}

/** What one may want to know before buying, each part behind its title. */
export const InformationSections = memo(
  ({ content = {}, productTypeId, deliveryMethods }: InformationSectionsProps) => {
    const navigation = useNavigation();
    const { productDescription, productDetails, productSideDescriptionImage, designDescription } =
      content;
    const words = (designDescription ?? '')
      .split(',')
      .map((word) => word.replaceAll('-', ' ').trim())
      .filter(Boolean);
    const search = (searchKeyword: string) => {
      navigation.goBack();
      navigation.navigate('SearchResults', { searchKeyword });
    };
    return (
      <>
        {productDescription ? (
          <Section title="view_design_family.product_description">
            <ProductDescription
              design={{ productTypeId }}
              productDescription={productDescription}
            />
          </Section>
        ) : null}
        {productDetails ? (
          <Section title="view_design_family.product_details">
            <MoreDetailsLink content={content} />
          </Section>
        ) : null}
        {deliveryMethods.length > 0 && (
          <Section title="view_design_family.delivery_information">
            <Cells
              isHead
              left={tr('view_design_family.shipping_method')}
              right={tr('view_design_family.est_delivery')}
            />
            {deliveryMethods.map(({ displayedName, minDeliveryDay, maxDeliveryDay }) => (
              <Cells
                key={displayedName}
                left={displayedName}
                right={`${minDeliveryDay}-${maxDeliveryDay}`}
              />
            ))}
            <ThemeText tiny color={colors.fontPrimaryLight3} style={styles.note}>
              {tr('view_design_family.if_ordered_before_midnight')}
            </ThemeText>
          </Section>
        )}
        {productSideDescriptionImage ? (
          <Section title="view_design_family.size_guide">
            <PreloadableImage
              source={{ uri: productSideDescriptionImage }}
              style={styles.guide}
              resizeMode="contain"
              alt={tr('view_design_family.size_guide')}
            />
          </Section>
        ) : null}
        {words.length > 0 && (
          <Section title="view_design_family.design_details">
            <View style={styles.words}>
              {words.map((word) => (
                <TouchableOpacity
                  key={word}
                  role="link"
                  onPress={() => search(word)}
                  style={[productPageStyles.designDetailItem, styles.word]}
                >
                  <ThemeText small style={styles.capitalised}>
                    {word}
                  </ThemeText>
                </TouchableOpacity>
              ))}
            </View>
          </Section>
        )}
      </>
    );
  },
);

const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  cell: { flex: 1 },
  note: { marginTop: 8 },
  guide: { width: '100%', aspectRatio: 4 / 3 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  word: { minHeight: 44, justifyContent: 'center' },
  capitalised: { textTransform: 'capitalize', fontWeight: '500' },
});
