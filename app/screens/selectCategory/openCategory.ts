/*
 * Decides where a category without others below it leads, and goes there. A reference leads to
 * designs, a product page to the product, and neither of them to the choice of a format. Requests
 * are awaited on the way, and the focus is checked after them so that a late answer doesn't pull
 * the customer away from another screen. The state is written before navigating, for the next
 * screen to find.
 */
import type { ScreenProps } from '../../navigation/ScreenProps';
import type { AppLanding, ProductItem } from '../../products/AppLanding';
import { getInitialAbstractProductItem } from '../../products/abstractProductItems';
import { SORT_BY_RELEVANCE } from '../../products/CategorySortBy';
import {
  ABSTRACT_PRODUCTS_TYPES,
  STUDIO_SELECTION_PRODUCT_TYPES,
} from '../../products/contentProductNames';
import {
  getProductPage,
  setAbstractProduct,
  setAppLanding,
} from '../../services/catalogue/appLanding';
import { getLimitedDesignList } from '../../services/catalogue/categoryData';
import { onlineStateSelector } from '../../state/globalSelectors';
import type { AppThunk } from '../../state/types';
import { logCategoryCreateEvent } from './logCategoryCreateEvent';

interface Opening {
  category: ProductItem;
  /** The entry above it; a category without any is its own. */
  parent: ProductItem;
  /**
   * Its name, not the category's, decides which designs' screen opens.
   */
  landing: AppLanding;
  backgroundColor: string;
  screen: ScreenProps<'SelectCategory'>;
}

/** Goes to the designs or the product of a category that has no others below it. */
export const openCategory =
  ({ category, parent, landing, backgroundColor, screen }: Opening): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { navigation, route } = screen;
    const { isSelectMyPhotos = false, voucher } = route.params;
    const { reference, appReference } = category;
    // A failure here is passed on to the caller, unlike that of the design list further down.
    const productPage = appReference && (await getProductPage(appReference));
    // Checked before the event is logged, so a press that leads nowhere isn't reported.
    if (!onlineStateSelector(getState()) || !navigation.isFocused()) return;
    logCategoryCreateEvent(category, parent);

    const name = landing.name ?? '';
    if (reference) {
      const { categoryId } = reference;
      if (ABSTRACT_PRODUCTS_TYPES.includes(name)) {
        // Filters and order that the category lacks are taken from its parent, each on its own. An
        // order of 0 would count as given, since only null and undefined fall through.
        navigation.navigate('SelectAbstractDesignFamily', {
          filters: reference.filters ?? parent.reference?.filters,
          sortBy: reference.sortBy ?? parent.reference?.sortBy,
          categoryId,
          categoryName: category.title,
          isStudioSelection: STUDIO_SELECTION_PRODUCT_TYPES.includes(name),
        });
        return;
      }
      // If the designs can't be loaded, the screen opens with an empty list instead of failing.
      const designs = await getLimitedDesignList(categoryId, SORT_BY_RELEVANCE).catch(() => []);
      // Focus may have been lost during this second wait. Checking before the dispatch also leaves
      // the state's landing alone in that case.
      if (!navigation.isFocused()) return;
      // The designs' screen finds the category's title and voucher in the landing that is open.
      dispatch(setAppLanding(landing));
      navigation.navigate('SelectDesignFamily', { designs, categoryId, isSelectMyPhotos });
      return;
    }

    const abstractProduct = productPage?.abstractProduct;
    if (!abstractProduct) {
      navigation.navigate('SelectFormat', {
        isSelectMyPhotos,
        productName: category.name ?? '',
        appLanding: category,
        backgroundColor,
      });
      return;
    }
    const item = getInitialAbstractProductItem(abstractProduct);
    if (!item) return;
    // The landing's name is spread in last, so it holds against one in the reference. The landing
    // is replaced first and its product set after that.
    dispatch(setAppLanding({ ...appReference, productPage, name } as AppLanding));
    dispatch(setAbstractProduct(abstractProduct));
    navigation.navigate('ProductDetails', {
      abstractProduct,
      isSelectMyPhotos,
      productId: item.productId,
      paperTypeId: item.paperFormatId as number,
      voucher,
    });
  };
