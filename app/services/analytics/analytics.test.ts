/*
 * Follows events from the tracking functions down to the platform modules, which are replaced by
 * spies so that nothing leaves the test. It checks the names and parameter types that reach each
 * service, and how a removal from the basket is split between analytics and attribution.
 */
import { analytics } from '../../platform/analytics';
import { attribution } from '../../platform/attribution';
import { social } from '../../platform/social';
import { openFakeShop } from '../testing/openFakeShop';
import { AnalyticsEvent } from './AnalyticsEvent';
import { type EcommerceProduct, trackRemoveFromCart } from './ecommerce';
import { logFacebookEvents } from './logFacebookEvents';
import { trackAnalyticsEvent } from './trackAnalyticsEvent';

beforeEach(() => {
  openFakeShop(() => ({}));
  jest.spyOn(analytics, 'logEvent').mockReturnValue();
  jest.spyOn(social, 'logEvent').mockReturnValue();
  jest.spyOn(social, 'setUserId').mockReturnValue();
  jest.spyOn(attribution, 'logEvent').mockReturnValue();
});
afterEach(() => jest.restoreAllMocks());

// The columns are our event, its name at app analytics and its name at the social network. The
// last row is longer than 40 characters: app analytics gets the first 40, ending in "sen", the
// network the whole name.
test.each([
  [AnalyticsEvent.APP_LAUNCHED, 'app_launched', 'fb_mobile_activate_app'],
  [AnalyticsEvent.VIEW_CONTENT, 'view_item', 'view_content'],
  [
    'save_single_design_to_backend_cancel_send_request_task',
    'save_single_design_to_backend_cancel_sen',
    'save_single_design_to_backend_cancel_send_request_task',
  ],
])('%s reaches each service under the name that it knows', (event, app, network) => {
  trackAnalyticsEvent(event, { a: 1 });
  expect(analytics.logEvent).toHaveBeenCalledWith(app, { a: 1 });
  // Nobody is logged in here, so the customer number falls back to -1, sent as text.
  expect(social.setUserId).toHaveBeenCalledWith('-1');
  expect(social.logEvent).toHaveBeenCalledWith(network, 0, { a: 1 });
});

// '12.5' becomes the number 12.5 and leaves the parameters, while x has no type of its own and
// stays 7. A value of 0 is not taken out, so the last call still carries _valueToSum.
test("the social network gets its own parameters in its types, the event's value apart", () => {
  logFacebookEvents(['a', 'b'], { _valueToSum: '12.5', fb_num_items: '3', fb_content_id: 7, x: 7 });
  logFacebookEvents(['c'], { _valueToSum: 0 });
  expect(jest.mocked(social.logEvent).mock.calls).toEqual([
    ['a', 12.5, { fb_num_items: 3, fb_content_id: '7', x: 7 }],
    ['b', 12.5, { fb_num_items: 3, fb_content_id: '7', x: 7 }],
    ['c', 0, { _valueToSum: 0 }],
  ]);
});

test('a removal reports every item to analytics and the first to attribution; bad data nothing', () => {
  const product = (analyticsId: string, price: number): EcommerceProduct => ({
    analyticsId,
    name: 'Card',
    category: 'Cards',
    brand: 'Brightmoor',
    price,
    quantity: 2,
  });
  // Without remove, the parsing throws before anything is sent, and trackRemoveFromCart swallows
  // it.
  trackRemoveFromCart({ ecommerce: { currencyCode: 'EUR' } });
  expect(analytics.logEvent).not.toHaveBeenCalled();

  const products = [product('c1', 9), product('c2', 4)];
  trackRemoveFromCart({ ecommerce: { currencyCode: 'EUR', orderId: 5, remove: { products } } });
  expect(analytics.logEvent).toHaveBeenCalledWith(
    'remove_from_cart',
    expect.objectContaining({
      currency: 'EUR',
      order_id: 5,
      items: [
        expect.objectContaining({ item_id: 'c1', price: 9 }),
        expect.objectContaining({ item_id: 'c2', price: 4 }),
      ],
    }),
  );
  expect(attribution.logEvent).toHaveBeenCalledWith('af_remove_from_cart', {
    af_price: 9,
    af_content_id: 'c1',
    af_content_type: 'Cards',
    af_currency: 'EUR',
    af_quantity: 2,
  });
});
