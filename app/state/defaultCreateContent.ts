import {
  PRODUCT_TYPE_CALENDARS,
  PRODUCT_TYPE_CARDS_CHRISTMAS,
} from '../products/contentProductNames';
import { settings } from '../settings';
import type { ContentfulCreateState, ContentVoucher } from './contentfulCreate';

/** Pictures of the content that ships with the app. */
const CONTENT_IMAGES_BASE_URL = settings.contentImagesUrl;

/** Percent off, by locale: Christmas cards, calendars, and the same for members. */
const DISCOUNTS: Record<string, [number, number, number, number]> = {
  'en-XX': [50, 50, 60, 60],
  'en-CA': [50, 60, 60, 65],
  'en-GB': [50, 60, 60, 65],
  'en-AU': [50, 50, 60, 60],
  'en-IE': [50, 60, 60, 65],
  'en-NZ': [50, 50, 60, 60],
  'en-US': [50, 60, 60, 65],
};

const EXPIRES = '31 December';

const voucher = (title: string, code: string, discount: number): ContentVoucher => ({
  discount,
  name: `${title} ${discount}%`,
  code: `${code}${discount}`,
  expirationDate: EXPIRES,
  title: `${discount}% off ${title.toLowerCase()}`,
});

const picture = (name: string) => `${CONTENT_IMAGES_BASE_URL}/content/${name}.jpg`;

const LINKS = {
  christmasCards: 'select-family?categoryId=629',
  wallCalendars: 'select-family?categoryId=312',
};

/** What the Create tab shows on a first start, until the shop has answered. */
export function defaultCreateContent(
  locale: string,
): Pick<ContentfulCreateState, 'rows' | 'promotions'> {
  const [cards, calendars, plusCards, plusCalendars] = DISCOUNTS[locale] ?? DISCOUNTS['en-XX']!;
  const tile = (
    name: string,
    title: string,
    subTitle: string,
    image: string,
    link: string,
    code: string,
    [discount, plusDiscount]: [number, number],
  ) => ({
    contentType: 'appCreateRow',
    name: title,
    items: [
      {
        contentType: 'appCreateRowItem',
        name,
        title,
        subTitle,
        badgeText: `-${discount}%`,
        badgeColor: '#d0021b',
        imageUrl: picture(image),
        referenceAppLanding: null,
        referenceDeepLink: { contentType: 'appDeepLink', name: title, link },
        productDetails: null,
        voucher: voucher(title, code, discount),
        plusVoucher: voucher(title, `PLUS${code}`, plusDiscount),
      },
    ],
  });
  const banner = (name: string, text = '', referenceUrl: string | null = null) => ({
    contentType: 'appPromotion',
    name,
    text,
    voucher: null,
    bannerUrl: picture(name),
    fontStyle: { color: text ? '#ffffff' : null, colorHighlited: null, colorVoucher: null },
    referenceUrl,
  });
  return {
    rows: [
      tile(
        PRODUCT_TYPE_CARDS_CHRISTMAS,
        'Christmas cards',
        'Send a smile to everyone you love',
        'christmas-cards',
        LINKS.christmasCards,
        'CARDS',
        [cards, plusCards],
      ),
      tile(
        PRODUCT_TYPE_CALENDARS,
        'Calendars',
        'Twelve months of your best moments',
        'calendars',
        LINKS.wallCalendars,
        'CALENDARS',
        [calendars, plusCalendars],
      ),
    ],
    promotions: [
      banner('welcome'),
      banner(
        'christmas-cards-banner',
        'Christmas cards with your own photos',
        LINKS.christmasCards,
      ),
      banner(
        'calendars-banner',
        'A calendar for the whole family',
        'select-category?productType=Calendars',
      ),
      banner('photo-books-banner', 'Your year in a photo book', 'select-format-photo-books'),
      banner('thank-you'),
    ],
  };
}
