/*
 * Opens the design list with a ready collection in its params, then checks what is shown, where a
 * tap leads and that no list request goes out.
 */
import { screen } from '@testing-library/react';
import type { AbstractDesign } from '../../products/AbstractDesign';
import { press, renderScreen } from '../../start/testing/renderScreen';

const poster = (designId: number): AbstractDesign => ({
  designId,
  categoryId: 2950,
  productId: 1,
  productTypeId: 173,
  designName: `Poster ${designId}`,
  thumbnail: '/poster.jpg',
  finalPrice: { value: 20, formatted: '&euro;&nbsp;20.00' },
});

test('a given collection is shown alone, in its order, and asks the shop for nothing', async () => {
  const app = await renderScreen('SelectStudioAbstractDesignFamily', {
    params: {
      categoryId: -1,
      categoryName: 'Recently viewed items',
      desingsCollection: [3, 1, 2].map(poster),
    },
    answers: { designListV3: () => ({}) },
  });
  // 3, 1, 2 is neither rising nor falling, so sorting by number in either direction would be
  // noticed.
  expect(screen.getAllByText(/^Poster \d$/).map(({ textContent }) => textContent)).toEqual([
    'Poster 3',
    'Poster 1',
    'Poster 2',
  ]);
  // The entities must come out decoded. The plain space also matches a no-break one, since the
  // query folds white space.
  expect(screen.getAllByText('From: € 20.00')).toHaveLength(3);
  expect(screen.queryByTestId('abstract_filters.open')).toBeNull();
  await press('studio_design.1');
  expect(app.shown()).toEqual({
    name: 'ViewStudioDesignFamily',
    params: { categoryId: 2950, designId: 1, thumbnail: '/poster.jpg' },
  });
  expect(app.asked('designListV3')).toEqual([]);
});
