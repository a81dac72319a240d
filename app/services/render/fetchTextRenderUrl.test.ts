/*
 * Checks the address under which a text is drawn, and when the text is posted instead. The
 * platform's http request is replaced by a mock, so a test can both prepare the renderer's answer
 * and see whether it was asked at all. Further tests cover failures, cut emojis and the names of
 * foil textures.
 */
import { http } from '../../platform/http';
import { buildComposeTextureUrl } from './buildComposeTextureUrl';
import { buildTextRenderUrl, fetchTextRenderUrl, type TextElement } from './fetchTextRenderUrl';
import { getFoilTextureName } from './SpotFinish';

const service = `${location.origin}/Draw/Canvas`;
const element: TextElement = { v: '<p>Ærø</p>', w: 80, h: 20, r: 0, fw: false, foil: 0 };
const MARKUP = '%3Cp%3E%C3%86r%C3%B8%3C%2Fp%3E';

const request = jest.spyOn(http, 'request');
const answer = (body: unknown) =>
  request.mockResolvedValueOnce({ json: async () => body } as Response);
// A reset also drops prepared answers that a test did not use up, which would otherwise reach the
// next one.
beforeEach(() => request.mockReset());

// The scale is 2 times the reserve of 6, so 12. Upright text takes the available 120 as its width,
// turned text 500. With fw the element's own size counts: its height of 20 at 90 degrees, its
// width of 80 at -180, which is upright for this purpose. Only a locked of false is written out.
test.each([
  ['upright', {}, undefined, 'width=120&scale=12&rotate=0&padding=0.2'],
  ['turned', { r: 90 }, undefined, 'width=500&scale=12&rotate=90&padding=0.2'],
  [
    'turned, fixed',
    { r: 90, fw: true },
    false,
    'width=20&scale=12&rotate=90&padding=0.2&locked=false',
  ],
  ['fixed, upside down', { r: -180, fw: true }, true, 'width=80&scale=12&rotate=-180&padding=0.2'],
])('%s', async (_name, change, locked, query) => {
  // The finish 1 has no effect here, as the element's foil is 0.
  const url = await fetchTextRenderUrl({ ...element, ...change }, 2, 120, 1, locked);
  expect(url).toBe(`${service}?text=${MARKUP}&${query}`);
  expect(request).not.toHaveBeenCalled();
});

test('a foil text is posted, whatever its length, and its picture drawn in the foil', async () => {
  answer({ url: `${location.origin}/texts/7` });
  // The element's foil just switches the foil on; the finish "3" picks silver, and works as text
  // too.
  const url = await fetchTextRenderUrl({ ...element, foil: 1 }, 2, 120, '3');
  const [address, init] = request.mock.calls[0]!;
  expect(address).toBe(service);
  expect(init).toMatchObject({
    method: 'POST',
    headers: { 'Content-Type': 'application/x-www-form-urlencoded; charset=UTF-8' },
    body: `sf=foil%2Csilver-foil%2C1.0&text=${MARKUP}&width=120&scale=12&rotate=0&padding=0.2`,
  });
  expect(url).toBe(buildComposeTextureUrl(`${location.origin}/texts/7`, 'silver-foil'));
  expect(url).toMatch(/texture=silver-foil&encode=png&object=http%3A%2F%2F.*&mask_ops=alpha%2Cbin/);
});

test('a query of 2000 characters is posted, one of 1999 is not', async () => {
  // The rest holds the question mark as well, so rest - 1 is the length of a query with empty
  // text. Each "a" adds one character, which makes the query exactly as long as wanted.
  const rest = buildTextRenderUrl({ ...element, v: '' }, null, 2, 120, 500).length - service.length;
  const textOf = (length: number) => ({ ...element, v: 'a'.repeat(length - (rest - 1)) });
  // The address is the service, the question mark and 1999 characters, hence the 2000.
  expect(await fetchTextRenderUrl(textOf(1999), 2, 120)).toHaveLength(service.length + 2000);
  answer({ url: 'there' });
  expect(await fetchTextRenderUrl(textOf(2000), 2, 120)).toBe('there');
});

test.each([
  ['no connection', () => request.mockRejectedValueOnce(new TypeError('Network request failed'))],
  ['no address', () => answer({ error: { code: 'BAD_REQUEST' } })],
  ['no JSON', () => request.mockResolvedValueOnce({ json: () => JSON.parse('<html>') } as never)],
])('%s: there is no picture', async (_name, fail) => {
  fail();
  // The foil makes this short text go through the request, where all three failures can occur.
  expect(await fetchTextRenderUrl({ ...element, foil: 1 }, 2, 120, 2)).toBeUndefined();
});

test('half an emoji, left by a length limit, does not keep the text from being drawn', () => {
  // The emoji takes two code units, so cutting one leaves a lone surrogate that encodeURIComponent
  // refuses. It is dropped, and "Hi " with its blank remains.
  const text = { ...element, v: 'Hi 🎉'.slice(0, -1) };
  expect(buildTextRenderUrl(text, null, 2, 120, 500)).toContain('?text=Hi%20&width');
});

test('only foils have a texture, also when the finish came as text', () => {
  // 1 and 5 are finishes without a texture; null becomes 0 and undefined NaN, which have none
  // either.
  expect(['4', 2, 1, 5, null, undefined].map(getFoilTextureName)).toEqual([
    'copper-foil',
    'gold-foil',
    undefined,
    undefined,
    undefined,
    undefined,
  ]);
});
