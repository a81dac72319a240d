/*
 * Builds the rows and banners that the Create state starts with, in the shape the shop's content
 * has. Two small builders fill in the fields that are alike, and the exported object lists the
 * actual content. From `contentfulCreate` only a type is imported, which matters because that
 * module needs this content while it loads: a value import would close a circle.
 */
import {
  PRODUCT_TYPE_CALENDARS,
  PRODUCT_TYPE_CARDS_CHRISTMAS,
} from '../products/contentProductNames';
import { settings } from '../settings';
import type { ContentfulCreateState } from './contentfulCreate';

/** Pictures of the content that ships with the app. */
const CONTENT_IMAGES_BASE_URL = settings.contentImagesUrl;

/**
 * Takes the bare file name: `calendars` becomes `/content/calendars.jpg` after the base address.
 */
const picture = (name: string) => `${CONTENT_IMAGES_BASE_URL}/content/${name}.jpg`;

const LINKS = {
  christmasCards: 'select-family?categoryId=629',
  wallCalendars: 'select-family?categoryId=312',
};

/**
 * Makes a row with exactly one tile. `name` has to be a content product name, since tiles are
 * found by it; the visible title also names the row and the link.
 */
const tile = (name: string, title: string, subTitle: string, image: string, link: string) => ({
  contentType: 'appCreateRow',
  name: title,
  items: [
    {
      contentType: 'appCreateRowItem',
      name,
      title,
      subTitle,
      imageUrl: picture(image),
      referenceAppLanding: null,
      referenceDeepLink: { contentType: 'appDeepLink', name: title, link },
      productDetails: null,
    },
  ],
});

/**
 * The name doubles as the picture's file name. Only a banner with text gets a font color:
 * `banner('welcome')` has neither color nor link.
 */
const banner = (name: string, text = '', referenceUrl: string | null = null) => ({
  contentType: 'appPromotion',
  name,
  text,
  voucher: null,
  bannerUrl: picture(name),
  fontStyle: { color: text ? '#ffffff' : null, colorHighlited: null, colorVoucher: null },
  referenceUrl,
});

/**
 * What the Create tab shows on a first start, until the shop has answered. It promises no discount: which
 * there are, only the shop knows.
 */
export const defaultCreateContent: Pick<ContentfulCreateState, 'rows' | 'promotions'> = {
  rows: [
    tile(
      PRODUCT_TYPE_CARDS_CHRISTMAS,
      'Christmas cards',
      'Send a smile to everyone you love',
      'christmas-cards',
      LINKS.christmasCards,
    ),
    tile(
      PRODUCT_TYPE_CALENDARS,
      'Calendars',
      'Twelve months of your best moments',
      'calendars',
      LINKS.wallCalendars,
    ),
  ],
  promotions: [
    banner('welcome'),
    banner('christmas-cards-banner', 'Christmas cards with your own photos', LINKS.christmasCards),
    banner(
      'calendars-banner',
      'A calendar for the whole family',
      'select-category?productType=Calendars',
    ),
    banner('photo-books-banner', 'Your year in a photo book', 'select-format-photo-books'),
    banner('thank-you'),
  ],
};
