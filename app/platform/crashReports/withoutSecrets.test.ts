/*
 * Checks what withoutSecrets leaves of a text, including quotes that are nested or never closed,
 * and that long input stays fast.
 */
import { withoutSecrets } from './withoutSecrets';

test.each([
  ['GET https://a.example/b/c?token=1#2 failed', 'GET https://a.example/b/c failed'],
  ['?token=1', ''],
  ['/list?{"name": "Anna Peeters"} failed', '/list failed'],
  ['/list?{"name": "Anna Peet', '/list'],
  ['div[aria-label="Anna "the" one"] > b[alt="x', 'div > b'],
])('of %j stays %j', (text, rest) => {
  expect(withoutSecrets({ text: [text] })).toEqual({ text: [rest] });
});

test('a report with a whole picture in it takes no time', () => {
  const start = performance.now();
  // Each part is repeated to about a million characters, such as "/9j/" 250,000 times, so a
  // pattern that rescans from every start would exceed the limit.
  for (const part of ['/9j/', 'a', '/?{ ', '/?{} ', '[alt="', '[alt="" ', '?', '#']) {
    withoutSecrets(`data:image/jpeg;base64,${part.repeat(1_000_000 / part.length)}`);
  }
  expect(performance.now() - start).toBeLessThan(3000);
});
