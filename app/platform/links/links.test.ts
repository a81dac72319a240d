/*
 * Loads the web links module afresh for each page, since it remembers its launch link, its
 * listeners and the page it opened last. The address is set first, because the launch link is read
 * from it.
 */
import type { Links } from './types';

function openPage(address: string): Links {
  history.replaceState(null, '', address);
  let links: Links | undefined;
  jest.isolateModules(() => {
    links = require('./index.web').links;
  });
  return links!;
}

// Start paths give null unless they carry a link parameter; any deeper path is itself the link,
// returned as the whole address.
test.each([
  ['/', null],
  ['/be/fr', null],
  ['/?world=guest', null],
  ['/be/fr/photo-books?a=1', 'http://localhost/be/fr/photo-books?a=1'],
  ['/?af_dp=brightmoor%3A%2F%2Fbasket', 'http://localhost/?af_dp=brightmoor%3A%2F%2Fbasket'],
])('the page %s starts the app with the link %s', async (address, link) => {
  expect(await openPage(address).getLaunchLink()).toBe(link);
  // A reload must not follow the link again.
  if (link) expect(location.pathname + location.search).toBe('/');
});

test("the app's own links come back to it, and scripts are no links", async () => {
  const links = openPage('/');
  const arrived: string[] = [];
  const stop = links.onLink((link) => arrived.push(link));
  await links.open('brightmoor://basket?voucher=A');
  await links.open('http://localhost/be/cards');
  stop();
  // With no listener left, this link is dropped without an error.
  await links.open('brightmoor://home');
  expect(arrived).toEqual(['brightmoor://basket?voucher=A', 'http://localhost/be/cards']);
  expect(await links.canOpen('javascript:alert(1)')).toBe(false);
  await expect(links.open('javascript:alert(1)')).rejects.toThrow();
});

test('a double tap opens one page', async () => {
  const open = jest.spyOn(window, 'open').mockReturnValue(null);
  const links = openPage('/');
  const pages = ['https://parcels.example/1', 'https://parcels.example/1', 'https://shop.example/'];
  for (const page of pages) await links.open(page);
  // The second call repeats the last address within a second and is dropped; the third has another
  // address and opens at once.
  expect(open.mock.calls.map(([page]) => page)).toEqual([pages[0], pages[2]]);
});
