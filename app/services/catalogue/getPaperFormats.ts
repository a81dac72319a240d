/*
 * Provides the paper formats for the current locale, with icon paths turned into full addresses.
 * The list goes through a cache that lasts a day, while loading the icons ahead is requested on
 * every successful call.
 */
import { PreloadableImage } from '../../common/images/PreloadableImage';
import { PreloadPriority } from '../../common/images/PreloadPriority';
import { DAY } from '../../helpers/timeUnits';
import { getLocale } from '../../localisation/locale';
import { cachedAnswer } from '../api/cachedAnswer';
import { getFullUrl } from '../api/getFullUrl';
import { getShopData } from '../api/shopData';

export interface CataloguePaperFormat {
  paperFormatId: number;
  name?: string;
  icon: string;
  [field: string]: unknown;
}

async function fetchPaperFormats() {
  const answer = await getShopData<{ paperFormats?: CataloguePaperFormat[] }>('paperFormats', {
    locale: getLocale(),
  });
  // An empty list is treated like a missing one, so callers have a single case for no formats.
  if (!answer?.paperFormats?.length) return undefined;
  return answer.paperFormats.map((format) => ({
    ...format,
    icon: getFullUrl(format.icon, undefined, true),
  }));
}

/** The formats among which a design's product page lets the customer choose. */
export async function getPaperFormats() {
  const formats = await cachedAnswer('getPaperFormats', DAY, fetchPaperFormats);
  // Formats may share an icon, and the set keeps each address once. Without formats it is empty
  // and nothing is preloaded.
  const icons = new Set(formats?.map(({ icon }) => icon));
  PreloadableImage.preload([...icons].map((uri) => ({ uri, priority: PreloadPriority.LOW })));
  return formats;
}
