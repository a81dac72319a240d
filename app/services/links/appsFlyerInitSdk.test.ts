/*
 * Checks how links from three sources reach the app: campaign results, links that arrive while it
 * runs, and notifications. The first two end in a mocked followLink, whose recorded arguments are
 * compared; notifications end in links.open. The listeners are caught with spies and called by
 * hand.
 */
import { type AttributionResult, attribution } from '../../platform/attribution';
import { links } from '../../platform/links';
import { appsFlyerInitSdk } from './appsFlyerInitSdk';
import { followLink } from './followLink';
import { openNotificationLink } from './openNotificationLink';

// Jest lifts this above the imports, so appsFlyerInitSdk already gets the mock.
jest.mock('./followLink', () => ({ followLink: jest.fn() }));

const followed = jest.mocked(followLink).mock;
// Emptied in place, because mockClear would replace the record that "followed" holds.
beforeEach(() => followed.calls.splice(0));

const INSTALL = 'onInstallConversionDataLoaded';
const data = { af_dp: 'brightmoor://basket', link: 'https://x.onelink.me/a?voucher=SPRING' };
/**
 * The voucher stands only in the query of "link", so finding it proves that both sources are
 * merged.
 */
const campaign = ['brightmoor://basket', expect.objectContaining({ voucher: 'SPRING' })];

// The first launch comes as a boolean or a text; when it is missing, an install opens nothing.
test.each<[AttributionResult, unknown[]]>([
  [{ type: 'onAppOpenAttribution', data }, [campaign]],
  [{ type: INSTALL, data: { ...data, is_first_launch: true } }, [campaign]],
  [{ type: INSTALL, data: { ...data, is_first_launch: 'true' } }, [campaign]],
  [{ type: INSTALL, data: { ...data, is_first_launch: 'false' } }, []],
  [{ type: INSTALL, data }, []],
  [{ type: 'onInstallConversionFailure' }, []],
])('the attribution service reports %j', (result, expected) => {
  const cancel = jest.fn();
  const listen = jest.spyOn(attribution, 'onInstallConversionData').mockReturnValue(cancel);
  expect(appsFlyerInitSdk().onInstallConversionDataCanceller).toBe(cancel);
  listen.mock.lastCall?.[0](result);
  expect(followed.calls).toEqual(expected);
});

// A link is followed without its query unless af_dp names another.
test.each([
  ['brightmoor://view-family?designId=a&cid=9', 'brightmoor://view-family'],
  ['https://x.onelink.me/a?af_dp=brightmoor%3A%2F%2Fbasket', 'brightmoor://basket'],
])('%s arrives while the app runs', (url, expected) => {
  const listen = jest.spyOn(links, 'onLink').mockReturnValue(() => true);
  appsFlyerInitSdk();
  listen.mock.lastCall?.[0](url);
  expect(followed.calls.map(([link]) => link)).toEqual([expected]);
});

// The carousel's link beats deeplink, which beats deep_link_url.
test.each([
  [{ 'carousel_elements[0].deep_link_url': 'a', deeplink: 'b', deep_link_url: 'c' }, ['a']],
  [{ deeplink: 'b', deep_link_url: 'c' }, ['b']],
  [{ deep_link_url: 'c' }, ['c']],
  [{ title: 'x' }, []],
  [undefined, []],
])('a notification with %j opens %j', async (given, expected) => {
  jest.spyOn(links, 'canOpen').mockResolvedValue(true);
  const open = jest.spyOn(links, 'open').mockReset().mockResolvedValue();
  await openNotificationLink({ data: given });
  expect(open.mock.calls.flat()).toEqual(expected);
});
