import { cacheRemoveByPrefix } from '../../helpers/expiringCache';

/** Another voucher in the basket, or another customer: other prices. */
export const forgetPrices = () =>
  cacheRemoveByPrefix(
    'getPriceList-',
    'getProductUpsellList-',
    'getDesignPublicUpsellList-',
    'getShipmentPriceList',
  ).catch(() => {});
