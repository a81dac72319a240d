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
  expect(privacyPolicyUrl(locale, 'ios')).toMatch(new RegExp(`/${code}\\?app=ios$`));
});

test('nothing in a token changes the address of the chat', () => {
  const url = new URL(liveChatUrl('en-GB', 'android', 'a&locale=no#+b'));
  expect([...url.searchParams]).toEqual([
    ['locale', 'gb_en'],
    ['client', 'android'],
    ['token', 'a&locale=no#+b'],
  ]);
});
