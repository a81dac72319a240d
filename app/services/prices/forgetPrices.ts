import { cacheRemoveByPrefix } from '../../cache/expiringCache';

/** Another voucher in the basket, other prices. */
export const forgetPrices = () =>
  cacheRemoveByPrefix('getPriceList-', 'getProductUpsellList-', 'getDesignPublicUpsellList-').catch(
    () => {},
  );
