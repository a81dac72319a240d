/*
 * Shows the price of the open book and, below it, the product's title with the number of pages.
 * Paper format, product type and page count lead to a price list through `usePriceAnswer`, from
 * which `priceRowOf` takes the row for the ordered quantity. The line with the pages does not wait
 * for the price: it is shown while the answer or the currency is still lacking.
 */
import { StyleSheet, View } from 'react-native';
import { BMText } from '../../../common/designSystem/BMText';
import { describeDiscount } from '../../../common/price/describeDiscount';
import { formatCurrency } from '../../../common/price/formatCurrency';
import { colors } from '../../../common/theme/colors';
import { usePriceAnswer } from '../../../components/usePriceAnswer';
import { trCount } from '../../../localisation/trCount';
import { findPaperFormat } from '../../../products/paperFormats';
import { getPriceList, priceRowOf } from '../../../services/prices/priceLists';
import { catalog } from '../../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import { orderQuantitySelector } from '../../../state/designOptionSelectors';
import {
  innerPagesCountSelector,
  paperFormatIdSelector,
  productTypeIdSelector,
} from '../../../state/designStructureSelectors';
import { useSelector } from '../../../state/hooks';
import { paperFormatsSelector } from '../../../state/paperFormats';

/** Pages of a softcover's or hardcover's cover, which `getPriceList` expects in the count. */
const COVER_PAGES = 4;

/** What the open book costs, what it is, and how many pages it has. */
export function TitleMoreInfoView({ isVisible }: { isVisible: boolean }) {
  const paperFormatId = useSelector(paperFormatIdSelector);
  const productTypeId = useSelector(productTypeIdSelector);
  const paperFormats = useSelector(paperFormatsSelector);
  const currency = useSelector(cartCurrencySelector);
  // An odd count is rounded up: 25 inner pages are shown as 26, and the price is asked for 30 with
  // the cover, unless the design stores its own count.
  const innerPagesCount = useSelector(innerPagesCountSelector);
  // When it is set, it replaces the computed count in the price request only; the number of pages
  // on the screen still comes from the inner pages.
  const ownPageCount = useSelector(({ designStructure }) => designStructure.pageCount);
  const quantity = useSelector(orderQuantitySelector);
  const items = useSelector(catalog)?.items;
  // Where several items of the catalog share the paper format, the last one gives the title.
  const productTitle =
    items?.findLast(({ product }) => product?.paperFormatId === paperFormatId)?.title ?? '';

  // Books are printed with an even number of pages.
  const pages = innerPagesCount + (innerPagesCount % 2);
  // Layflat books store the count that the shop charges for. It leaves out the halves that belong to the cover.
  const pageCount = ownPageCount ?? pages + COVER_PAGES;
  // May find nothing. The key below is then null, and the callback hands back the missing format
  // instead of asking for a price list.
  const format = findPaperFormat(productTypeId, paperFormatId, paperFormats);
  // The key has to name what the answer depends on, here the product and the page count. Whatever
  // else is made to change the request belongs in the key too.
  const { result } = usePriceAnswer(
    format ? `${format.productId} ${pageCount}` : null,
    async () => format && getPriceList({ ...format, pageCount }),
  );
  // The quantity only chooses a row of the list that is already there, so it is not part of the
  // key above.
  const price = priceRowOf(result, quantity);
  // Stands after the hooks, so that their order stays the same when the block is shown or hidden.
  // The price is therefore looked up for a hidden block as well.
  if (!isVisible) return null;
  return (
    <View style={styles.block} testID="view_book.info">
      {price && currency && (
        <View style={styles.row}>
          {describeDiscount(price.p, price.pi).isReduced && (
            <BMText fontStyle="titleMedium" fontWeight="bold" fontSize={18} crossed aria-hidden>
              {formatCurrency(price.pi, currency)}
            </BMText>
          )}
          <BMText fontStyle="titleMedium" fontWeight="bold" fontSize={18} color={colors.primary}>
            {formatCurrency(price.p, currency)}
          </BMText>
        </View>
      )}
      <BMText fontStyle="titleSmall" fontWeight="regular" fontSize={14} color={GREY} center>
        {productTitle && `${productTitle}  |  `}
        {trCount('library.pages', pages, { pages })}
      </BMText>
    </View>
  );
}

/**
 * Read only while the component renders, so it may stand below it.
 */
const GREY = '#6f6f6f';

const styles = StyleSheet.create({
  block: {
    alignItems: 'center',
    paddingTop: 5,
    paddingBottom: 16,
    paddingHorizontal: 16,
    backgroundColor: colors.white,
  },
  row: { flexDirection: 'row', gap: 4 },
});
