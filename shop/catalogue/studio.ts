import { artAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { DESIGNS, type Design } from './designs/designs.ts';
import { listDesign } from './listings.ts';
import { previewAddress } from './previews.ts';
import { priceRows } from './products.ts';
import { wordOf } from './words.ts';

type Asker = Pick<ShopRequest, 'origin' | 'locale' | 'country'>;

const money = (value: number, { locale, country }: Asker, currency: string) => ({
  value,
  currency,
  formatted: new Intl.NumberFormat(locale === 'dk-DK' ? 'da-DK' : locale.replace('XX', 'GB'), {
    style: 'currency',
    currency,
    maximumFractionDigits: country === 'cl' ? 0 : 2,
  })
    .format(value)
    // As the shop's pages are written.
    .replace('€', '&euro;')
    .replace('£', '&pound;')
    .replaceAll('\u00a0', '&nbsp;'),
});

/** A studio design as its cards show it, with its price. */
export function studioDesign(design: Design, asker: Asker, currency: string) {
  const [row] = priceRows(design.product, asker.country);
  const { locale, origin } = asker;
  return {
    ...listDesign(design, asker),
    thumbnail: previewAddress(origin, design, 'square_3d', locale),
    // The picture alone: the app hangs it into a frame of its own.
    largePreview: `${previewAddress(origin, design, 'preview_page', locale)}?w=480`,
    initialPrice: money(row?.pi ?? 0, asker, currency),
    finalPrice: money(row?.p ?? 0, asker, currency),
  };
}

const PRODUCT_TYPES = { posters: 173, canvas: 174, wallpaper: 176 };

export function studioPage(asker: Asker, currency: string) {
  const { origin, locale } = asker;
  const of = (productTypeId: number, formats: number[]) =>
    DESIGNS.filter(
      ({ product }) =>
        product.productTypeId === productTypeId && formats.includes(product.paperFormatId),
    ).map((design) => studioDesign(design, asker, currency));
  const posters = of(PRODUCT_TYPES.posters, [30]);
  const canvas = of(PRODUCT_TYPES.canvas, [130]);
  const wallpaper = of(PRODUCT_TYPES.wallpaper, [602]);
  const say = (word: Parameters<typeof wordOf>[0]) => wordOf(word, locale);
  const row = (title: string, designs: typeof posters) => ({
    type: 'designs',
    title,
    viewAllText: say('viewAll'),
    designs,
  });
  const styles = (['landscapes', 'graphic'] as const).map((style) => ({
    title: say(style),
    thumbnailUrl: posters.find(({ tags }) => tags.includes(style === 'graphic' ? 708 : 707))
      ?.thumbnail,
    designs: posters.filter(({ tags }) => tags.includes(style === 'graphic' ? 708 : 707)),
  }));
  const icon = (name: string) => ({
    iconActive: artAddress(origin, `${name}/222222`, 32, 32),
    iconDefault: artAddress(origin, `${name}/9a9892`, 32, 32),
  });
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
            title: say('madeForYou'),
            viewAllText: say('viewAll'),
            designs: posters.slice(0, 6),
          },
          row(say('canvas'), canvas),
          { type: 'collection', title: say('all'), items: styles },
        ],
      },
      {
        name: say('wallArt'),
        ...icon('tall'),
        sections: [
          { type: 'categories', title: say('wallArt'), viewAllText: say('viewAll'), items: styles },
          row(say('canvas'), canvas),
        ],
      },
      { name: say('wallpaper'), ...icon('wide'), sections: [row(say('wallpaper'), wallpaper)] },
    ],
  };
}
