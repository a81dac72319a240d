/*
 * Checks which blocks become rows, which category is recommended, and how a title is put into a
 * link.
 */
import { customTitleLink, readFallback } from './readFallback';

/**
 * In the second case, the first title is followed by another title and the last by nothing, so
 * only the middle one makes a row.
 */
const offers = { type: 'landingPageSpecialOffersGroup', value: 'Best sellers' };
const tiles = { type: 'landingPageMediumBlockGroup', slots: [{ title: 'Wall art' }] };
const proposals = { type: 'blueShiftRecommendationBlock', value: '3120' };

test.each([
  ['a row and a category', [offers, tiles, proposals], ['Best sellers'], 3120],
  ['a title without tiles', [offers, offers, tiles, offers], ['Best sellers'], 2941],
  ['nothing', undefined, [], 2941],
])('%s', (_name, blocks, titles, categoryId) => {
  const { rows, recommendationCategoryId } = readFallback(blocks);
  expect(rows.map(({ title }) => title)).toEqual(titles);
  expect(recommendationCategoryId).toBe(categoryId);
});

test('a tile’s title can’t change the link', () => {
  const link = customTitleLink({ deepLink: 'app://grid?id=7', title: 'Black & White 50%+ #1' });
  expect(link).toBe('app://grid?id=7&customTitle=Black %26 White 50%25%2B %231');
});
