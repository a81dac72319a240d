import type { BundleItem } from '../../../products/AbstractProduct';
import { getAbstractBundleGroup } from '../../../products/abstractProductItems';
import { ProductTypeGroup } from '../../../products/ProductType';
import { getPriceLists } from '../../../services/prices/priceLists';
import { abstractProductSelector, productItemSelector } from '../../../state/appLandingSelectors';
import { cartCurrencySelector } from '../../../state/cartCurrencySelector';
import * as designStructure from '../../../state/designStructure';
import type { AppThunk, RootState } from '../../../state/types';
import type { FormatSelector } from './payloads';
import { toPriceTexts } from './toPriceTexts';

/** What the designer calls the choice of a frame or a hanger. */
export const BINDING = 'poster_binding';

const bindingGroupOf = (state: RootState) =>
  getAbstractBundleGroup(ProductTypeGroup.PosterBinding, productItemSelector(state));

/** The design keeps it, and with it the draft; 0 stands for none. */
export const chooseBinding = (posterBindingProductId: number) =>
  designStructure.setData({ posterBindingProductId });

/** How many of the former frame's attributes another one has. */
const likenessOf = (frame: BundleItem, { attributes = [] }: BundleItem) =>
  (frame.attributes ?? []).filter(({ typeName, value }) =>
    attributes.some((own) => own.typeName === typeName && own.value === value),
  ).length;

/** In another size that lacks the very frame, the design gets the one most like it. */
export const keepClosestBinding =
  (frame: BundleItem): AppThunk =>
  (dispatch, getState) => {
    if (getState().designStructure.posterBindingProductId) return;
    let closest: { productId: number; likeness: number } = { productId: 0, likeness: 0 };
    for (const item of bindingGroupOf(getState())?.items ?? []) {
      const likeness = likenessOf(frame, item);
      if (likeness > closest.likeness) closest = { productId: item.productId, likeness };
    }
    if (closest.productId) {
      dispatch(designStructure.adjustDesign({ posterBindingProductId: closest.productId }));
    }
  };

/** The picker of frames and hangers; nothing for a poster that has none. */
export const getFrameOptions =
  (): AppThunk<Promise<FormatSelector | undefined>> => async (_dispatch, getState) => {
    const state = getState();
    const { label = '', items = [] } = bindingGroupOf(state) ?? {};
    const ids = items.flatMap(({ productId }) => productId || []);
    const list = await getPriceLists(abstractProductSelector(state)?.categoryId, ids);
    if (!list) return undefined;
    const chosen = state.designStructure.posterBindingProductId ?? 0;
    const currency = cartCurrencySelector(state);
    return {
      typeName: BINDING,
      name: label,
      isHidden: false,
      value: String(chosen),
      options: items.map(({ productId, name, iconUrl }) => {
        const value = String(productId);
        const row = list.find((entry) => entry.productId === productId)?.defaultPrice;
        return {
          value,
          name,
          iconUrl: iconUrl ?? undefined,
          active: productId === chosen,
          callback: { type: BINDING, data: { typeName: BINDING, value } },
          ...toPriceTexts(row, currency),
        };
      }),
    };
  };
