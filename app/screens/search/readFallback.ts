import type { SearchAnswer } from '../../services/search/SearchAnswer';

interface BestSellerTile {
  imageUrl?: string;
  title?: string;
  deepLink?: string;
}

export interface BestSellerRow {
  title: string;
  tiles: BestSellerTile[];
}

/** Art prints: what most people like. */
const USUAL_CATEGORY = 2941;

/** What the shop proposes with an empty answer: a title and the tiles after it make a row. */
export function readFallback(blocks: SearchAnswer['fallbackContentItems'] = []) {
  const rows = blocks.flatMap(({ type, value }, index): BestSellerRow[] => {
    const next = blocks[index + 1];
    const isRow =
      type === 'landingPageSpecialOffersGroup' && next?.type === 'landingPageMediumBlockGroup';
    return isRow ? [{ title: String(value ?? ''), tiles: next.slots ?? [] }] : [];
  });
  const recommendation = blocks.find(({ type }) => type === 'blueShiftRecommendationBlock');
  return {
    rows,
    recommendationCategoryId: recommendation ? Number(recommendation.value) : USUAL_CATEGORY,
  };
}

/** The screen that it opens is headed as the tile. Blanks stay; only what ends a value is escaped. */
export const customTitleLink = ({ deepLink = '', title = '' }: BestSellerTile) =>
  `${deepLink}&customTitle=${title.replace(/[%&#+]/g, encodeURIComponent)}`;
