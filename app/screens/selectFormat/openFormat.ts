import type { ScreenProps } from '../../navigation/ScreenProps';
import type { AppLanding, CatalogItem } from '../../products/AppLanding';
import { getInitialAbstractProductItem } from '../../products/abstractProductItems';
import { trackAnalyticsEvent } from '../../services/analytics/trackAnalyticsEvent';
import { setAbstractProduct, setAppLanding } from '../../services/catalogue/appLanding';
import { loadCatalogItem } from '../../services/catalogue/contentfulCreate';
import { getContentfulRow } from '../../services/links/createTabItems';
import { formatEvents } from '../../services/productPages/createEvents';
import { ORIENTATION_TITLES, type Orientation } from '../../services/productPages/landingProducts';
import type { AppThunk } from '../../state/types';

interface ChosenFormat {
  item: CatalogItem;
  landing: AppLanding;
  orientation?: Orientation;
  screen: ScreenProps<'SelectFormat'>;
  /** Nothing else was chosen while the product was on its way. */
  isWanted: () => boolean;
}

/** Goes to the page of the product that was chosen. Rejects when it can't be had. */
export const openFormat =
  ({ item, landing, orientation, screen, isWanted }: ChosenFormat): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { navigation, route } = screen;
    const { productName, isSelectMyPhotos = false } = route.params;
    const loaded = await dispatch(loadCatalogItem(item));
    if (!isWanted() || !navigation.isFocused()) return;

    const { abstractProduct } = loaded;
    const product = abstractProduct
      ? getInitialAbstractProductItem(abstractProduct)
      : loaded.product;
    if (!product) throw new Error(`There is no product behind ${item.name}`);
    // The sizes of a product with variants stand in the catalog one by one, each with all variants:
    // its page finds its own only where the others are left out.
    dispatch(
      setAppLanding({
        ...landing,
        name: landing.name ?? productName,
        contentItems: [{ catalog: { title: landing.title, items: [loaded] } }],
      }),
    );
    if (abstractProduct) dispatch(setAbstractProduct(abstractProduct));
    const { productId, paperTypeId, productTypeId, paperFormatId } = product;
    navigation.navigate('ProductDetails', {
      abstractProduct,
      isSelectMyPhotos,
      productId,
      paperTypeId,
      formatType: orientation && ORIENTATION_TITLES[orientation],
      title: item.title,
      voucher: getContentfulRow(productName, getState())?.voucher,
    });
    for (const event of formatEvents(Number(productTypeId), Number(paperFormatId))) {
      trackAnalyticsEvent(event);
    }
  };
