/*
 * Checks with a single answer of a fake shop that one product is chosen for each type, that the
 * result is ordered by type, and that the preview id is read from the thumbnail.
 */
import { openShopWith } from '../testing/openShopWith';
import { getDesignMatchingProducts } from './getDesignMatchingProducts';

afterEach(() => jest.restoreAllMocks());

test('of each other product type, the product most like the design matches', async () => {
  const product = (
    productTypeId: number,
    color: string,
    paperFormatId: number,
    categoryId = 5,
  ) => ({
    productTypeId,
    color,
    paperFormatId,
    categoryId,
    thumbnail: [`/do/${color}/x`],
  });
  // Of type 27, red in format 3 agrees twice and beats the two before it. The products in category
  // 312 are skipped as the design's own, which leaves type 4 without a match.
  openShopWith({
    categoryMatchingProductsList: () => ({
      matchingProducts: [
        product(80, 'red', 9),
        product(27, 'blue', 9),
        product(27, 'red', 9),
        product(27, 'red', 3),
        product(27, 'red', 3, 312),
        product(4, 'red', 3, 312),
      ],
    }),
  });
  const matches = await getDesignMatchingProducts('312', {
    designId: 1,
    color: 'red',
    paperFormatId: 3,
  });
  expect(
    matches.map(({ productTypeId, paperFormatId, previewId }) => [
      productTypeId,
      paperFormatId,
      previewId,
    ]),
  ).toEqual([
    [27, 3, 'red'],
    [80, 9, 'red'],
  ]);
});
