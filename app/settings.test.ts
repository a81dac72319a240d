/** @jest-environment node */
import { LOCAL_SHOP_KEY } from './platform/cardPayment/localShopKey';

test.each([
  ['localhost:8080', true],
  ['127.0.0.1:8080', true],
  ['www.shop.example', false],
  ['localhost.shop.example', false],
  ['192.168.1.7:8080', false],
])('cards on a page of %s can be read by whoever has the local shop: %s', (host, isSo) => {
  Object.assign(globalThis, { document: {}, location: { host, origin: `http://${host}` } });
  // The settings read the page's host while they load, so each case needs a fresh copy of the
  // module, loaded after the globals are set. An empty document is enough.
  jest.isolateModules(() => {
    const { settings } = require('./settings');
    expect(settings.paymentPublicKey).toBe(isSo ? LOCAL_SHOP_KEY : '');
  });
});
