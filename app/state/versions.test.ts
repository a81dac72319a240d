/*
 * Pins down how versions are cut to their leading numbers and then compared.
 */
import { getVersionChunk, isAppOutdated, isDifferentVersion, isGreaterVersion } from './versions';

test.each([
  ['5.4.0.123', 3, '5.4.0'],
  ['5.4.0-dev.7', 3, '5.4.0'],
  ['5.4.0-staging', 2, '5.4'],
  [undefined, 3, ''],
])('%s cut to %i numbers is "%s"', (version, pieces, chunk) => {
  expect(getVersionChunk(version, pieces)).toBe(chunk);
});

test('versions compare by number, not as text', () => {
  expect(isGreaterVersion('5.10.0', '5.9.1')).toBe(true);
  // The fourth number is cut off first, so 5.2.3 meets 5.2.3 and neither is greater.
  expect(isGreaterVersion('5.2.3', '5.2.3.99')).toBe(false);
  // Only the first two numbers count here, 5.2 on both sides.
  expect(isDifferentVersion('5.2.3', '5.2.9')).toBe(false);
  expect(isAppOutdated('5.2.9', '5.2.3')).toBe(false);
  expect(isAppOutdated('5.3.0', '5.2.3')).toBe(true);
  expect(() => isGreaterVersion('soon', '5.2.3')).toThrow('"soon" is no version');
});
