/*
 * Turns the variants of the open design's product into pickers with prices, and puts a choice made
 * in them into effect. The pickers stand in order: each one offers just what agrees with the
 * current choices in those before it, and the same narrowing decides which variant a tap leads to.
 * A frame choice sets a field of the design, whereas other choices first store the designer's
 * document and then move the design to another variant. Either way the designer gets back data
 * rebuilt from the state after the change.
 */
import { weakMapMemoize } from '@reduxjs/toolkit';
import type { AbstractProduct, AbstractProductItem } from '../../../products/AbstractProduct';
import { Attributes } from '../../../products/Attributes';
import { findPosterBindingItem } from '../../../products/frames';
import { isApparelTypeId } from '../../../products/productTypePredicates';
import { changeAbstractProductFormat } from '../../../services/design/variants/changeAbstractProductFormat';
import { getPriceLists } from '../../../services/prices/priceLists';
import { abstractProductSelector, productItemSelector } from '../../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import type { AppThunk } from '../../../state/types';
import { getDesignData, saveDesign, takeOver } from './designSaving';
import type { FormatChangeResult, FormatChoice, FormatSelector } from './payloads';
import { BINDING, chooseBinding, getFrameOptions, keepClosestBinding } from './posterBinding';
import { getLayouts } from './previews';
import { isPosterProductTypeId } from './productKinds';
import { toPriceTexts } from './toPriceTexts';

/** A garment has a thousand variants, and each is looked at for every picker. */
const valuesOf = weakMapMemoize(
  ({ attributes }: AbstractProductItem) =>
    new Map(attributes.map(({ typeName, value }) => [typeName, value])),
);

const visibleSelectors = ({ productPageSelectors }: AbstractProduct) =>
  (productPageSelectors ?? []).filter(({ isHidden }) => !isHidden);

/** The variants that a picker chooses from: those that keep what is chosen in the pickers before it. */
function variantsForSelector(
  product: AbstractProduct,
  typeName: string,
  reference: AbstractProductItem,
) {
  const names = visibleSelectors(product).map((selector) => selector.typeName);
  // With pickers A, B and C, index 1 for B leaves A alone, and C is not looked at. An unknown name
  // gives -1, which slice would read as all but the last; Math.max turns it into no restriction.
  const earlier = names.slice(0, Math.max(0, names.indexOf(typeName)));
  const own = valuesOf(reference);
  return product.products.filter((variant) => {
    const values = valuesOf(variant);
    return earlier.every((name) => values.get(name) === own.get(name));
  });
}

/** The pickers of the open design's product, with what each choice costs. */
export const buildFormatSelectors =
  (): AppThunk<Promise<FormatSelector[]>> => async (dispatch, getState) => {
    const state = getState();
    const product = abstractProductSelector(state);
    const current = productItemSelector(state);
    if (!product || !current) throw new Error('The product of the design is not known yet');
    const currency = cartCurrencySelector(state);
    const list = await getPriceLists(
      product.categoryId,
      product.products.map(({ productId }) => productId),
    );
    const prices = new Map(list?.map((entry) => [entry.productId, entry]));
    const priceOf = ({ productId }: AbstractProductItem) => {
      const row = prices.get(productId)?.defaultPrice;
      // A variant whose default price is 0 shows the first price row of the current product
      // instead; one without a row stays undefined.
      return row?.p === 0 ? prices.get(current.productId)?.prices[0] : row;
    };

    const selectors = visibleSelectors(product).map((selector): FormatSelector => {
      const { typeName, options = [] } = selector;
      const offered = new Map<string | undefined, AbstractProductItem>();
      for (const variant of variantsForSelector(product, typeName, current)) {
        const value = valuesOf(variant).get(typeName);
        // The first variant in the product's order stands for its value and gives the option its
        // price.
        if (!offered.has(value)) offered.set(value, variant);
      }
      const active = valuesOf(current).get(typeName);
      return {
        ...selector,
        isHidden: false,
        ...(active !== undefined && { value: active }),
        options: options.flatMap((option) => {
          // A value that none of the remaining variants has is left out, since flatMap drops the
          // empty array.
          const variant = offered.get(option.value);
          if (!variant) return [];
          const { value } = option;
          return {
            ...option,
            ...(active !== undefined && { active: value === active }),
            callback: { type: 'editor.setFormatSelectorValue', data: { typeName, value } },
            ...toPriceTexts(priceOf(variant), currency),
          };
        }),
      };
    });
    if (!isPosterProductTypeId(current.productTypeId)) return selectors;
    const frames = await dispatch(getFrameOptions());
    return frames ? [...selectors, frames] : selectors;
  };

/** Of the variants with the chosen value, the one that keeps most of the rest. */
function findChosenVariant(
  product: AbstractProduct,
  current: AbstractProductItem,
  { typeName, value }: FormatChoice,
) {
  const fitting = variantsForSelector(product, typeName, current).filter(
    (variant) => valuesOf(variant).get(typeName) === value,
  );
  const keeps = (name: string | undefined) => (variant: AbstractProductItem) =>
    !name || valuesOf(variant).get(name) === valuesOf(current).get(name);
  const isPrintedAlike = isApparelTypeId(current.productTypeId)
    ? keeps(Attributes.GarmentPrint)
    : undefined;
  const isLike = keeps(visibleSelectors(product).at(-1)?.typeName);
  // Tried in turn: a variant that agrees in the last picker and, for a garment, in its print; then
  // a garment with the same print; then the first fitting one. If colour is last and the new size
  // lacks the current colour, the print still decides. With nothing fitting the result is
  // undefined.
  return (
    fitting.find((variant) => isLike(variant) && (isPrintedAlike?.(variant) ?? true)) ??
    (isPrintedAlike && fitting.find(isPrintedAlike)) ??
    fitting[0]
  );
}

/** Makes the design on the chosen variant. A refused change leaves it on the one that it had. */
const changeVariant =
  (choice: FormatChoice): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const product = abstractProductSelector(getState());
    const current = productItemSelector(getState());
    const variant = product && current && findChosenVariant(product, current, choice);
    if (!variant || variant === current) return;
    // Read before the change, because keepClosestBinding acts only when the design has been left
    // without a frame, and then needs the former one to compare with.
    const { posterBindingProductId } = getState().designStructure;
    const frame = findPosterBindingItem(current, posterBindingProductId);
    const isChanged = await dispatch(changeAbstractProductFormat({ variant }));
    if (isChanged && frame) dispatch(keepClosestBinding(frame));
  };

export const onFormatChanged =
  (callBackData: string, document: string): AppThunk<Promise<FormatChangeResult>> =>
  async (dispatch, getState) => {
    const choice = JSON.parse(callBackData) as FormatChoice;
    if (choice.typeName === BINDING) {
      // The designer goes on with what it gets back.
      await dispatch(takeOver(JSON.parse(document)));
      dispatch(chooseBinding(Number(choice.value)));
    } else {
      // The variant change is given just the choice, so the document has to be in the state first.
      // A failed upload resolves with false and does not stop the change; an unreadable document
      // rejects before it.
      await dispatch(saveDesign(document));
      await dispatch(changeVariant(choice));
    }
    // Built one after the other from the state as it now is, also when no variant fitted or the
    // change was refused.
    return {
      designData: await dispatch(getDesignData()),
      layouts: getLayouts(getState()),
      designFormats: await dispatch(buildFormatSelectors()),
    };
  };
