/*
 * Lists what is known about a product in sections that fold open, and leaves out those with
 * nothing to show. Texts and the size guide come from the page's content, delivery times from a
 * separate request, and the words of the design's description start a search when pressed. Each
 * section keeps its own open state, so several can be open at once.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { MaterialCommunityIcon } from '../../../common/icons/MaterialCommunityIcon';
import { PreloadableImage } from '../../../common/images/PreloadableImage';
import { TouchableOpacity } from '../../../common/TouchableOpacity';
import { colors } from '../../../common/theme/colors';
import { ThemeText } from '../../../common/theme/ThemeText';
import type { DesignPage } from '../../../components/designPage/useDesignPage';
import { MoreDetailsLink } from '../../../components/product/MoreDetailsLink';
import { ProductDescription } from '../../../components/product/ProductDescription';
import { productPageStyles, VIEW_PADDING } from '../../../components/product/productPageStyles';
import { useShopAnswer } from '../../../components/useShopAnswer';
import { getLocale } from '../../../localisation/locale';
import { tr } from '../../../localisation/tr';
import { shipmentPriceRequest } from '../../../services/relatedProducts/relatedProductRequests';
import type { TextKey } from '../../../translations/en-XX';

/**
 * Starts closed and mounts its children only while open, so state inside them is lost on closing.
 * `title` is both the translation key and the test id: renaming the key also changes how tests
 * find the section.
 */
function Section({ title, children }: { title: TextKey; children: ReactNode }) {
  const [isOpen, setIsOpen] = useState(false);
  return (
    <View style={styles.section}>
      <TouchableOpacity
        role="button"
        aria-expanded={isOpen}
        activeOpacity={1}
        onPress={() => setIsOpen(!isOpen)}
        testID={title}
        style={styles.header}
      >
        <ThemeText base bold beside={80} style={styles.title}>
          {tr(title)}
        </ThemeText>
        <MaterialCommunityIcon
          name={isOpen ? 'chevron-up' : 'chevron-down'}
          size={30}
          color={colors.fontPrimaryLight1}
        />
      </TouchableOpacity>
      {isOpen && <View style={styles.body}>{children}</View>}
    </View>
  );
}

/**
 * Both cells have the same flex, so the columns line up between the head and the rows below
 * without fixed widths.
 */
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

/**
 * Gives an empty list while there is no product id, while the answer is awaited, and when it lacks
 * delivery details. The caller only has to look at the length to hide the section.
 */
function useDelivery({ categoryId, design: { designId }, productId }: DesignPage) {
  const { result } = useShopAnswer(productId ? `${productId}/${designId}` : null, () =>
    shipmentPriceRequest({
      productIds: [productId],
      categoryId,
      encPublicDesignId: designId,
      locale: getLocale(),
    }),
  );
  // The answer is a list even though one id was sent. Matching by id means that an answer for
  // another product yields no methods instead of wrong ones.
  const product = result?.products?.find((each) => each.productId === productId);
  return product?.details?.delivery ?? [];
}

interface InformationSectionsProps {
  page: DesignPage;
  onSearch: (word: string) => void;
}

export function InformationSections({ page, onSearch }: InformationSectionsProps) {
  // The default lets the fields be read while the page has no content yet; they are then undefined
  // and their sections stay away.
  const { content = {}, productTypeId } = page;
  const deliveryMethods = useDelivery(page);
  const { productDescription, productDetails, productSideDescriptionImage, designDescription } =
    content;
  // 'blue-sky, sea,' becomes 'blue sky' and 'sea': hyphens turn into spaces, edges are trimmed and
  // empty parts dropped. Without the filter, a missing description would leave one empty word, as
  // splitting '' gives [''], and the section would appear for it.
  const words = (designDescription ?? '')
    .split(',')
    .map((word) => word.replaceAll('-', ' ').trim())
    .filter(Boolean);
  // Texts are tested with a ternary because `&&` would return an empty string itself, and React
  // Native expects strings inside a text element. The length comparisons give a boolean, so `&&`
  // will do there. A delivery between day 2 and day 4 reads '2-4'.
  return (
    <>
      {productDescription ? (
        <Section title="view_design_family.product_description">
          <ProductDescription design={{ productTypeId }} productDescription={productDescription} />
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
                onPress={() => onSearch(word)}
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
}

/**
 * The guide's height follows from its width, 240 for a width of 320, so its space is kept before
 * the picture has loaded. The minimum height of 44 gives even short words enough room to be
 * pressed.
 */
const styles = StyleSheet.create({
  cells: { flexDirection: 'row', gap: 8, paddingVertical: 6 },
  cell: { flex: 1 },
  note: { marginTop: 8 },
  guide: { width: '100%', aspectRatio: 4 / 3 },
  words: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  word: { minHeight: 44, justifyContent: 'center' },
  capitalised: { textTransform: 'capitalize', fontWeight: '500' },
  section: {
    marginHorizontal: VIEW_PADDING,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.grayD6,
  },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingVertical: 8 },
  title: { flex: 1 },
  body: { paddingBottom: 16 },
});
