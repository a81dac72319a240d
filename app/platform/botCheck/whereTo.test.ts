/*
 * Runs whereTo over a table of addresses, against one shop page and one service origin, and
 * compares its answer for each.
 */
import { whereTo } from './whereTo';

const places = { url: 'https://shop.example/', service: 'https://bots.example' };

// The first row has no final slash and still matches the shop's page: parsed, both have the path
// "/".
test.each([
  ['https://shop.example', 'inside'],
  ['https://bots.example/recaptcha/api2/anchor?k=1', 'inside'],
  ['https://bots.example/recaptcha/api2/bframe?k=1', 'inside'],
  ['about:blank', 'inside'],
  ['https://bots.example/privacy', 'browser'],
  ['https://shop.example/terms', 'browser'],
  ['https://evil.example/recaptcha/api2/anchor?k=1', 'browser'],
  ['https://evil.example/?https://shop.example/', 'browser'],
  ['intent://pay', 'nowhere'],
  ['javascript:alert(1)', 'nowhere'],
  ['nonsense', 'nowhere'],
])('%s is opened %s', (address, place) => {
  expect(whereTo(address, places)).toBe(place);
});
