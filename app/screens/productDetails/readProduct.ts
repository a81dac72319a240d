/*
 * Gathers what the product page needs from the store into one plain object, and answers two
 * questions about its pickers: which options to offer and on which side their buttons stand.
 * readProduct comes first; the other two work on its result without touching the store.
 */
import type { RouteParams } from '../../navigation/RouteParams';
import { Attributes, colorAttributes } from '../../products/Attributes';
import { ProductTypeGroup } from '../../products/ProductType';
import {
  abstractBundleGroupSelector,
  abstractProductSelector,
  allItemsProductIdsForSelector,
  catalogItemActiveSelector,
  catalogItemPaperFormatId,
  catalogItemProductOptions,
  catalogItemProductPageDescription,
  catalogItemProductPageDetails,
  catalogItemProductPageMainButtonLabel,
  catalogItemProductPageTitle,
  catalogItemProductTypeId,
  pixleeEnhancedCatalogItemProductPageImages,
  preEditorActiveItemSelector,
  preEditorItemsSelector,
  preEditorPickerTitleSelector,
  productItemSelector,
  productPageSelectors,
  productPageSelectorsValue,
  productPageSubtitleSelector,
} from '../../state/appLandingSelectors';
import type { RootState } from '../../state/types';

const { CanvasThicknessType } = Attributes;

/** What the page shows of its product, as it is chosen now. */
export function readProduct(
  state: RootState,
  { productId, paperTypeId }: RouteParams['ProductDetails'],
) {
  // These selectors are made in two steps, first with the route's ids and then with the state; the
  // helper saves repeating both.
  const of = <T>(select: (id: unknown, paper: unknown) => (state: RootState) => T) =>
    select(productId, paperTypeId)(state);
  // The selectors called with the state alone don't see the route's ids. They read the abstract
  // product that the store holds at the moment, so it has to belong to the same product as the
  // route.
  return {
    productTypeId: of(catalogItemProductTypeId),
    paperFormatId: of(catalogItemPaperFormatId),
    title: of(catalogItemProductPageTitle),
    description: of(catalogItemProductPageDescription),
    details: of(catalogItemProductPageDetails),
    buttonLabel: of(catalogItemProductPageMainButtonLabel),
    images: of(pixleeEnhancedCatalogItemProductPageImages),
    subtitle: productPageSubtitleSelector(state),

    abstractProduct: abstractProductSelector(state),
    variant: productItemSelector(state),
    pickers: productPageSelectors(state),
    chosenOptions: productPageSelectorsValue(state),
    preEditorOptions: preEditorItemsSelector(state),
    preEditorOption: preEditorActiveItemSelector(state),
    preEditorTitle: preEditorPickerTitleSelector(state),
    frames: abstractBundleGroupSelector(ProductTypeGroup.PosterBinding)(state),
    thicknesses: catalogItemProductOptions(CanvasThicknessType)(state),
    thickness: catalogItemActiveSelector(CanvasThicknessType)(state),
    thicknessProductIds: allItemsProductIdsForSelector(CanvasThicknessType)(state),
  };
}

/**
 * Derived from the return value, so a field added above is at once known to the functions that
 * take it.
 */
export type OpenProduct = ReturnType<typeof readProduct>;

/** The options of a picker. A shirt's colours are those that its size comes in. */
export function optionsOf(
  { pickers, chosenOptions, abstractProduct }: OpenProduct,
  typeName: string | undefined,
) {
  // An unknown type or missing pickers end in an empty list. Options are narrowed only for garment
  // colours, and only once a size is chosen.
  const picker = pickers?.find(({ type }) => type === typeName);
  const size = chosenOptions?.[Attributes.GarmentSize];
  if (!picker || typeName !== Attributes.GarmentColor || !size) return picker?.items ?? [];
  // Collects the colours of the variants in the chosen size. If M comes in red and blue but L in
  // red alone, choosing L leaves just red.
  const colors = new Set(
    abstractProduct?.products
      .filter(({ attributes }) =>
        attributes.some(
          ({ typeName: name, value }) => name === Attributes.GarmentSize && value === size.value,
        ),
      )
      .flatMap(({ attributes }) =>
        attributes.flatMap((each) => (each.typeName === typeName ? each.value : [])),
      ),
  );
  // Filtering the picker's own items keeps their order and their names and icons, which the set of
  // values lacks.
  return picker.items.filter(({ value }) => colors.has(value));
}

/** Beside the lower edge of the pictures: every other one to the right, a single size to the left. */
export function arrangePickers({ pickers = [] }: Pick<OpenProduct, 'pickers'>) {
  const [only] = pickers;
  // A lone colour picker doesn't match here and goes to the right, as index 0 does below.
  if (pickers.length === 1 && only && !colorAttributes.includes(only.type)) {
    return { left: pickers, right: [] };
  }
  // Of three pickers the first and third go right and the second goes left.
  return {
    left: pickers.filter((_, index) => index % 2 === 1),
    right: pickers.filter((_, index) => index % 2 === 0),
  };
}
