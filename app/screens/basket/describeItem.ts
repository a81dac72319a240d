import {
  FOIL_PRODUCT_TYPE_ID,
  PAPER_STANDARD,
  TRIM_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';
import {
  isMembershipTypeId,
  isNotEditableTypeId,
  isSupportedTypeId,
} from '../../products/productTypePredicates';
import type { CartItem, CartPrice } from '../../state/cart';

const nameOfPart = ({ childItems }: CartItem, productTypeId: number) =>
  childItems?.find((child) => child.productTypeId === productTypeId)?.name;

/** The foil and the cut of a card. Both at once only where they are sold so. */
export function getItemFinishName(item: CartItem, isTrimWithSpotEnabled: boolean) {
  const foil = nameOfPart(item, FOIL_PRODUCT_TYPE_ID);
  if (foil && !isTrimWithSpotEnabled) return foil;
  return [foil, nameOfPart(item, TRIM_PRODUCT_TYPE_ID)].filter(Boolean).join(' - ') || undefined;
}

/** The shop marks where lines end. The finish goes to what it belongs to: before the first label. */
export function formatItemDescription(description = '', finishName?: string) {
  const text = description
    .replaceAll('{new_line}', '\n')
    .replaceAll('{half_of_row_start}', '')
    .replaceAll('{half_of_row_end}', '\n');
  if (!finishName || !text) return text || (finishName ?? '');
  const at = text.search(/\s.+:/);
  const suffix = ` - ${finishName}`;
  return at < 0 ? text + suffix : `${text.slice(0, at)}${suffix} ${text.slice(at)}`;
}

/** An item with all that was bought for it. */
export function sumOfItem({ price, childItems = [] }: CartItem): CartPrice {
  const parts = [price, ...childItems.map((child) => child.price)];
  const sum = (name: 'price' | 'priceInitial') =>
    parts.reduce((total, part) => total + (part?.[name] ?? 0), 0);
  return { price: sum('price'), priceInitial: sum('priceInitial') };
}

/** Foil and corners are named beside the card; everything else has a line of its own. */
export const listSubItems = ({ childItems = [] }: CartItem) =>
  childItems.filter(
    ({ productTypeId }) =>
      productTypeId !== FOIL_PRODUCT_TYPE_ID && productTypeId !== TRIM_PRODUCT_TYPE_ID,
  );

/** Foil holds on plain paper only, so there is nothing to choose. */
export const isPaperWithFoil = (item: CartItem, subItem: CartItem) =>
  subItem.productTypeId === PAPER_STANDARD &&
  Boolean(item.childItems?.some((child) => child.productTypeId === FOIL_PRODUCT_TYPE_ID));

export const isPublicNonPersonalized = ({ designExtraParams }: CartItem) =>
  Boolean(designExtraParams?.isPublicNonPersonalized);

type ItemAction = 'edit' | 'duplicate' | 'remove';

export function actionsOfItem(item: CartItem): ItemAction[] {
  const { productTypeId, customerDesignId, isEditable } = item;
  if (!isSupportedTypeId(productTypeId) || isMembershipTypeId(productTypeId)) return ['remove'];
  const canEdit =
    Boolean(customerDesignId) &&
    isEditable !== false &&
    !isPublicNonPersonalized(item) &&
    !isNotEditableTypeId(productTypeId);
  return canEdit ? ['edit', 'duplicate', 'remove'] : ['duplicate', 'remove'];
}
