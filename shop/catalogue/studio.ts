/*
 * Builds the studio's page: landing pages with sections, each filled with designs from the
 * catalogue. studioPage looks up a category and a paper format for each list, filters DESIGNS by
 * both and has studioDesign add pictures and prices for the asker's country, language and
 * vouchers. Nothing is kept between calls, so a list that appears in several sections is put
 * together anew each time.
 */
import { vouchersOf } from '../cart/vouchersOfCart.ts';
import { artAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { DESIGNS, type Design } from './designs/designs.ts';
import { formatMoney } from './formatMoney.ts';
import { listDesign } from './listings.ts';
import { previewAddress } from './previews.ts';
import { isSoldByArea, priceRows } from './products.ts';
import { type Word, wordOf } from './words.ts';

/**
 * The part of a request that pictures, words, vouchers and prices need, so callers can pass less
 * than a full request.
 */
type Asker = Pick<ShopRequest, 'db' | 'customer' | 'origin' | 'locale' | 'country'>;

/**
 * value stays a plain number for calculating, while formatted is for display and has the unit
 * attached.
 */
const money = (value: number, asker: Asker, currency: string, unit: string) => ({
  value,
  currency,
  formatted: formatMoney(value, asker) + unit,
});

/** A studio design as its cards show it, with its price. */
export function studioDesign(design: Design, asker: Asker, currency: string) {
  // Only the first price row is shown; without one both prices fall back to 0.
  const [row] = priceRows(design.product, asker.country, vouchersOf(asker));
  const { locale, origin } = asker;
  // Products sold by area are priced per square metre. The unit contains an HTML entity, so
  // formatted has to be shown as HTML there, not as plain text.
  const unit = isSoldByArea(design.product) ? '&nbsp;/m²' : '';
  // The values of listDesign come first, so the pictures and prices below replace any of the same
  // name. The ?w=480 is appended as it is, which needs an address from previewAddress without a
  // query of its own.
  return {
    ...listDesign(design, asker),
    thumbnail: previewAddress(origin, design, 'square_3d', locale),
    // The picture alone: the app hangs it into a frame of its own.
    largePreview: `${previewAddress(origin, design, 'preview_page', locale)}?w=480`,
    initialPrice: money(row?.pi ?? 0, asker, currency, unit),
    finalPrice: money(row?.p ?? 0, asker, currency, unit),
  };
}

/** The studio's lists, with the format in which their designs are shown. */
const LISTS = {
  posters: [2950, 30],
  landscapes: [2953, 30],
  graphic: [2954, 30],
  canvas: [2951, 130],
  wallpaper: [2952, 602],
} as const satisfies Partial<Record<Word, [number, number]>>;
/**
 * Upper limit for each list, applied before prices and previews are worked out.
 */
const LONGEST_ROW = 12;

/**
 * The currency is passed in by the caller and only labels the amounts; the country in asker goes
 * into the prices themselves.
 */
export function studioPage(asker: Asker, currency: string) {
  const { origin, locale } = asker;
  const say = (word: Word) => wordOf(word, locale);
  // Each key of LISTS is also a Word, so the one name selects the filter and gives the title.
  const list = (word: keyof typeof LISTS) => {
    const [categoryId, format] = LISTS[word];
    // A design has to be in the category and also have the list's paper format, so one that exists
    // in several formats shows only in the one chosen here. The order of DESIGNS is kept.
    // categoryId is set last, because a design can be in several categories and its card should
    // point to this list's.
    const designs = DESIGNS.filter(
      ({ categoryIds, product }) =>
        categoryIds.includes(categoryId) && product.paperFormatId === format,
    )
      .slice(0, LONGEST_ROW)
      .map((design) => ({ ...studioDesign(design, asker, currency), categoryId }));
    // The list's picture is that of its first design, and stays undefined when no design matches.
    return { title: say(word), thumbnailUrl: designs[0]?.thumbnail, designs };
  };
  // Same designs as the list, in the form of a section of its own with a link to view all.
  const row = (word: keyof typeof LISTS) => ({
    type: 'designs',
    title: say(word),
    viewAllText: say('viewAll'),
    designs: list(word).designs,
  });
  // One drawing in two colours, dark for the active tab and grey for the others; the colour is
  // part of the art's path.
  const icon = (name: string) => ({
    iconActive: artAddress(origin, `${name}/222222`, 32, 32),
    iconDefault: artAddress(origin, `${name}/9a9892`, 32, 32),
  });
  // The bestsellers are the first six of the posters list, in catalogue order; no sales figures
  // are involved.
  return {
    title: say('studio'),
    description: say('studioSay'),
    topBanner: { url: `${origin}/s/photos/lake-evening.jpg?w=1080` },
    landingPages: [
      {
        name: say('madeForYou'),
        ...icon('heart'),
        sections: [
          {
            type: 'premium_designs',
            title: say('bestsellers'),
            viewAllText: say('viewAll'),
            designs: list('posters').designs.slice(0, 6),
          },
          row('canvas'),
          {
            type: 'collection',
            title: say('all'),
            items: [
              list('landscapes'),
              list('graphic'),
              list('canvas'),
              list('wallpaper'),
              list('posters'),
            ],
          },
        ],
      },
      {
        name: say('wallArt'),
        ...icon('picture'),
        sections: [
          {
            type: 'categories',
            title: say('wallArt'),
            viewAllText: say('viewAll'),
            items: [list('landscapes'), list('graphic'), list('canvas')],
          },
        ],
      },
      { name: say('wallpaper'), ...icon('lanes'), sections: [row('wallpaper')] },
    ],
  };
}
