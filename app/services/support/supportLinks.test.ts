/*
 * Checks which help centre code a locale gets and how the support links carry their values.
 */
import * as shopHosts from '../../localisation/shopHosts';
import { liveChatUrl, privacyPolicyUrl, toHelpCentreLocale } from './supportLinks';

test.each([
  ['dk-DK', 'gb_en'],
  ['da', 'de'],
  ['de-AT', 'de'],
  ['fr-BE', 'be_fr'],
  ['it-IT', 'en'],
  ['', 'en'],
])('the help centre speaks to %j as %s', (locale, code) => {
  expect(toHelpCentreLocale(locale)).toBe(code);
  // The pattern is tied to the end, so nothing may follow `app`.
  expect(privacyPolicyUrl(locale, 'ios')).toMatch(new RegExp(`/${code}\\?app=ios$`));
});

test('nothing in a token changes the address of the chat', () => {
  // Parsing the address undoes the encoding. An unencoded token would add a second `locale` and
  // end at the "#".
  const url = new URL(liveChatUrl('en-GB', 'android', 'a&locale=no#+b'));
  expect([...url.searchParams]).toEqual([
    ['locale', 'gb_en'],
    ['client', 'android'],
    ['token', 'a&locale=no#+b'],
  ]);
});

test('a chat that is not encrypted gets no token', () => {
  // Over http the chat must throw before the token is written into an address.
  jest.replaceProperty(shopHosts, 'SHOP_SCHEME', 'http');
  jest.replaceProperty(shopHosts, 'SHOP_HOSTS', { GB: 'shop.example/gb' });
  expect(() => liveChatUrl('en-GB', 'android', 'secret')).toThrow();
  jest.restoreAllMocks();
});
