/*
 * Checks which addresses may open inside the app: the shop's own page and a help centre article
 * may, near copies of them may not.
 */
import { settings } from '../../settings';
import { getFullUrl } from '../api/getFullUrl';
import { isShownInside } from './isShownInside';

const ownPage = getFullUrl('/terms');
const { host } = new URL(ownPage);

// The host has to match whole, so a longer name or another port fails.
test.each([
  [ownPage, true],
  [`${settings.helpCentreUrl}/hc/en/articles/7`, true],
  ['https://evil.example/login', false],
  [ownPage.replace(host, `${host}.evil.example`), false],
  [ownPage.replace(host, `${host}@evil.example`), false],
  [ownPage.replace(host, `${host}:8443`), false],
  [`https://evil.example/?${ownPage}`, false],
  ['javascript:alert(1)', false],
  ['no address', false],
])('%s opens inside the app: %s', (link, expected) => {
  expect(isShownInside(link)).toBe(expected);
});
