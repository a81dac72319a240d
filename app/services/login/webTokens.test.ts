import { md5 } from 'js-md5';
import * as shopHosts from '../../localisation/shopHosts';
import { openFakeShop } from '../testing/openFakeShop';
import { toShopPage } from './shopPage';
import { getCustomerWebToken, getWebTokensWithExpiration } from './webTokens';

const settingsSay = (scheme: string, hosts: Record<string, string>) => {
  jest.replaceProperty(shopHosts, 'SHOP_SCHEME', scheme);
  jest.replaceProperty(shopHosts, 'SHOP_HOSTS', hosts);
};

afterEach(() => jest.restoreAllMocks());

describe('the customer’s login goes to pages of the shop only', () => {
  const shop = { GB: 'shop.example/gb', FR: 'www.boutique.example', AU: 'shop.example:8443/au' };

  // Whoever opens the answer can't read it otherwise than the rule did.
  test.each([
    ['https://shop.example/gb/receipt?order=7', 'https://shop.example/gb/receipt?order=7'],
    ['https://shop.example', 'https://shop.example/'],
    ['HTTPS://Shop.Example:443/a', 'https://shop.example/a'],
    [' https://shop.example/a\n', 'https://shop.example/a'],
    ['https://www.boutique.example/chat', 'https://www.boutique.example/chat'],
    ['https://shop.example:8443/au', 'https://shop.example:8443/au'],
    ['https://shop.example\\@evil.example/a', 'https://shop.example/@evil.example/a'],
    ['https:\\\\shop.example\\a', 'https://shop.example/a'],
  ])('%s → %s', (link, page) => {
    settingsSay('https', shop);
    expect(toShopPage(link)?.href).toBe(page);
  });

  test.each([
    // Not encrypted.
    'http://shop.example/gb/receipt',
    'http://shop.example:443/',
    // Somebody else's, made to look like the shop's.
    'https://evil.example/gb/receipt',
    'https://shop.example@evil.example/',
    'https://shop.example:443@evil.example/',
    'https://shop.example%2F@evil.example/',
    'https://evil.example\\@shop.example/',
    'https://evil.example\t/shop.example',
    'https://evil.example/?next=https://shop.example/',
    'https://evil.example#https://shop.example/',
    'https://shop.example.evil.example/',
    'https://shop.examples/',
    'https://myshop.example/',
    'https://sub.shop.example/',
    'https://boutique.example/',
    'https://shop.example./',
    'https://shop.example:8444/',
    'https://www.boutique.example:8443/',
    'https://evil@shop.example/',
    'https://shоp.example/', // with a Cyrillic "о"
    // No whole address, or none of a web page.
    '//shop.example/a',
    '//evil.example/a',
    '\\\\evil.example/a',
    '/gb/receipt',
    'shop.example/gb/receipt',
    'javascript:alert("https://shop.example/")',
    'data:text/html,https://shop.example/',
    'blob:https://shop.example/1',
    'ftp://shop.example/',
    'file://shop.example/a',
    'intent://shop.example/#Intent;scheme=https;end',
    'brightmoor://shop.example/',
    'https://',
    'null',
    '',
    null,
    undefined,
  ])('not to %s', (link) => {
    settingsSay('https', shop);
    expect(toShopPage(link)).toBeUndefined();
  });

  test.each([
    ['http', 'localhost:8080/gb', 'http://localhost:8080/gb/chat', true],
    ['http', 'localhost:8080/gb', 'http://localhost:8081/gb/chat', false],
    ['http', 'localhost:8080/gb', 'http://localhost.evil.example:8080/', false],
    ['http', '127.0.0.1:8080/gb', 'http://127.0.0.1:8080/gb/chat', true],
    // Only this machine is spared the encryption, whatever the page came by.
    ['http', 'shop.example/gb', 'http://shop.example/gb/chat', false],
    ['http', 'shop.example/gb', 'https://shop.example/gb/chat', true],
    ['http', 'localhost.example/gb', 'http://localhost.example/gb/chat', false],
    // A shop for trials, behind a password of its own.
    ['https', 'us:pw@trial.example/gb', 'https://us:pw@trial.example/gb/chat', true],
    ['https', 'us:pw@trial.example/gb', 'https://us:pw@evil.example/gb/chat', false],
  ])('a shop at %s://%s, and %s: %s', (scheme, host, link, isOwn) => {
    settingsSay(scheme, { GB: host });
    expect(toShopPage(link) !== undefined).toBe(isOwn);
  });
});

test('a guest has a web token, too; without a login it fails instead of ending in "null"', async () => {
  const shop = openFakeShop(() => ({}));
  await expect(getCustomerWebToken()).rejects.toThrow();
  shop.login({ customerId: 7, roleId: 1 });
  expect(await getCustomerWebToken()).toBe(`${md5('7')}old-refresh`);
  shop.login({ customerId: 42 }, 'new');
  expect(await getCustomerWebToken()).toBe(`${md5('42')}new-refresh`);
  shop.tokens.delete('refreshToken');
  await expect(getWebTokensWithExpiration()).rejects.toThrow();
});

test('a link that ends names the moment twice, once as a digest of the shop’s way to write it', async () => {
  const shop = openFakeShop(() => ({}));
  shop.login({ customerId: 42 });
  jest.spyOn(Date, 'now').mockReturnValue(Date.UTC(2026, 11, 31, 23, 57, 5, 900));
  expect(await getWebTokensWithExpiration()).toEqual({
    extToken: `${md5('42')}old-refresh${md5('2027-01-01T00:02:05+0000')}`,
    extTokenExpirationTs: Date.UTC(2027, 0, 1, 0, 2, 5) / 1000,
  });
});
