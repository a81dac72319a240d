import { type CartState, flattenCartItems } from '../../state/cart';
import { getPriceList } from '../prices/priceLists';

const PAUSE = 2000;
let timer: ReturnType<typeof setTimeout> | undefined;

function prefetch(cart: CartState) {
  const known = new Set<string>();
  for (const { categoryId, productTypeId, paperFormatId, productId } of flattenCartItems(cart)) {
    const key = `${categoryId}-${productTypeId}-${paperFormatId}`;
    if (!productId || known.has(key)) continue;
    known.add(key);
    getPriceList({ categoryId, productId, productTypeId }).catch(() => {});
  }
}

/** Has the prices of what lies in the basket at hand, once it lies still. */
export function prefetchCartPriceLists(cart: CartState) {
  clearTimeout(timer);
  timer = setTimeout(() => prefetch(cart), PAUSE);
}
