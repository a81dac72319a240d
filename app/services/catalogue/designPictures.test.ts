/*
 * Checks which pictures a design gets on its product page and in a listing, comparing exact
 * results in order. The expected pictures are written in short form and expanded by the test's own
 * `address`, so a row reads as a list of views. Nothing is fetched, since the functions under test
 * only put addresses together.
 */
import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { DESIGN_LIBRARY_BASE_URL, getPreviews, getThumbnail } from './designPictures';

const design = (designId: number, more: Partial<CatalogueDesign> = {}): CatalogueDesign => ({
  designId,
  productId: designId,
  productTypeId: 4,
  previewId: `p${designId}`,
  spotFinishes: [1],
  ...more,
});

const frame = { previewUrl: 'https://x.example/frame.jpg' };
/**
 * The frame sizes come from a bundled image, so the rows only ask for something other than null or
 * undefined in that place.
 */
const FRAMES = expect.anything();
test.each([
  ['a folded card', { totalPages: 2, isFolded: true }, null, ['preview_page-p1', '2', '3', '4']],
  ['foil and trim', { spotFinishId: 3, trimId: 2 }, null, ['preview_page_spot_3_trim_2-p1']],
  ['neither', { spotFinishId: 1, trimId: '1' }, null, ['preview_page-p1']],
  ['an activity poster', { productTypeId: 99 }, null, ['listing_large-p1']],
  ['a framed poster', { productTypeId: 84 }, frame, [frame.previewUrl, FRAMES]],
  ['a frame', { productTypeId: 100 }, null, ['preview_page-p1', FRAMES]],
  [
    'a poster',
    { productTypeId: 84 },
    null,
    ['medium_3d-p1', 'preview_page-p1', 'preview_on_wall_medium-p1'],
  ],
  [
    'a notebook with its pattern',
    {
      productTypeId: 97,
      extraParams: { notebookPattern: 'dots' },
      availableExtraParams: [
        { key: 'notebookPattern', values: [{ value: 'dots', previewUrl: 'https://x.example/d' }] },
      ],
    },
    null,
    ['medium_perspective-p1', 'preview_page-p1', '2', 'https://x.example/d'],
  ],
])('the pictures of %s', (_, more, chosen, expected) => {
  // Matchers and full https addresses pass unchanged. A single character is a page number, so '2'
  // becomes `preview_page-p2`; anything else already names its view and page.
  const address = (part: unknown) => {
    if (typeof part !== 'string' || part.startsWith('https')) return part;
    const view = part.length === 1 ? `preview_page-p${part}` : part;
    return `${DESIGN_LIBRARY_BASE_URL}/do/p1/${view}-en-GB`;
  };
  expect(getPreviews(design(1, more), chosen)).toEqual(expected.map(address));
});

// Pages count from 1, so page 2 takes 'second'. A list with one entry has nothing for page 2 and
// falls back to a built address, while the last row's product type ignores the page and stays at
// p1.
test.each([
  [{ thumbnail: 'one for all' }, 3, 'one for all'],
  [{ thumbnail: ['first', 'second'] }, 2, 'second'],
  [{ thumbnail: ['first'] }, 2, `${DESIGN_LIBRARY_BASE_URL}/do/p1/medium_3d-p2-en-GB`],
  [{ productTypeId: 102 }, 2, `${DESIGN_LIBRARY_BASE_URL}/do/p1/medium_perspective-p1-en-GB`],
])('the thumbnail of %j, page %i', (more, page, expected) => {
  expect(getThumbnail(design(1, more), page)).toBe(expected);
});
