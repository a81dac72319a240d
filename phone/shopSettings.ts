import { LOCAL_SHOP_KEY } from '../app/platform/cardPayment/localShopKey.ts';

/** The settings of a phone's app that is to meet the local shop at this address. */
export const shopSettings = (address: string) => ({
  EXPO_PUBLIC_OUTSIDE_SERVER: address,
  EXPO_PUBLIC_SHOP_SCHEME: 'http',
  EXPO_PUBLIC_SHOP_HOST: new URL(address).host,
  EXPO_PUBLIC_PAYMENT_PUBLIC_KEY: LOCAL_SHOP_KEY,
  EXPO_PUBLIC_SIGN_IN_RETURN_URL: 'brightmoor://signed-in',
  EXPO_PUBLIC_GOOGLE_IOS_CLIENT_ID: 'brightmoor',
});

/** By this address the checks' app knows the shop, whose port is another each time. */
export const TEST_SHOP = 'http://phone.localhost';
