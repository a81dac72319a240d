import { PreloadableImage } from '../../common/images/PreloadableImage';
import type { StaticPage } from '../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../design/formats/shortKey/convertPublicDesignPages';
import type { ShortKeyPages } from '../../design/formats/shortKey/ShortKeyPage';
import { shouldSplitPages } from '../../design/formats/shortKey/spreadHalves';
import { DAY } from '../../helpers/timeUnits';
import { cachedAnswer } from '../api/cachedAnswer';
import { getShopData } from '../api/shopData';
import { isSpotFinishAllowed, isTrimAllowed } from '../configuration/abTests';

/** The first day of a month, "YYYY-MM-DD". */
export interface CalendarStart {
  date: string;
}

/** A template of the catalogue. */
export interface PublicDesign {
  structure: ShortKeyPages;
  productTypeId: number;
  productId: number;
  encPublicDesignId: string;
  orientationId?: number;
  foldingType?: string | null;
  staticElements?: StaticPage[] | null;
  spotFinishes?: (number | string)[];
  spotFinishId?: number | string | null;
  trims?: (number | string)[];
  trimId?: number | string | null;
  /** Calendars: the month with which it begins, and those that can be chosen. */
  calendarStartDate?: string | null;
  availableCalendarStartDates?: CalendarStart[] | null;
}

export async function getPublicDesign(
  encPublicDesignId: string,
  calendarStartDate?: string | null,
): Promise<PublicDesign> {
  const query = {
    encPublicDesignId,
    ...(calendarStartDate && { calendarStartDate }),
    allowSpotFinish: await isSpotFinishAllowed(),
    allowTrim: await isTrimAllowed(),
  };
  const key = Object.entries(query)
    .map(([name, value]) => `${name}=${value}`)
    .join('&');
  return cachedAnswer(`getPublicDesign(${key})`, DAY, () =>
    getShopData<PublicDesign>('publicDesignGet', query),
  );
}

/** Fetches a template's pictures ahead, the last page's first. */
export function preloadDesignImages({ structure, foldingType, productTypeId }: PublicDesign) {
  const { pages } = convertPublicDesignPages(
    structure,
    shouldSplitPages(foldingType, productTypeId),
  );
  const addresses = pages.flatMap(({ backgroundImages = [], foregroundImages = [], images }) => [
    ...backgroundImages.map(({ image }) => image.previewUrl),
    ...foregroundImages.map(({ image }) => image.previewUrl),
    ...images.map(({ previewUrl }) => previewUrl),
  ]);
  PreloadableImage.preload(
    addresses.reverse().map((uri) => ({ uri: uri ?? undefined, priority: 'high' as const })),
  );
}

/** While the customer still looks at a product's page. Nobody waits for it, or hears of a failure. */
export function preloadDesign(encPublicDesignId: string, calendarStartDate?: string | null) {
  getPublicDesign(encPublicDesignId, calendarStartDate)
    .then(preloadDesignImages)
    .catch(() => undefined);
}
