import { closeUp } from '../catalogue/content.ts';
import { wordOf } from '../catalogue/words.ts';
import type { ShopRequest } from '../types.ts';
import { describeEntry, type Entry, nameOf } from './entries.ts';

/** A product as lists of all kinds show it, with the way to its page. */
export function listEntry(entry: Entry, asker: Pick<ShopRequest, 'origin' | 'locale'>) {
  const { design, kind, isPlain, link } = entry;
  const { locale } = asker;
  return {
    id: design.id,
    productId: design.product.productId,
    productTypeId: design.product.productTypeId,
    categoryId: design.categoryIds[0],
    name: nameOf(entry, locale),
    title: nameOf(entry, locale),
    subTitle: describeEntry(entry, locale),
    productTier: wordOf(kind, locale),
    image: closeUp(asker, design.id),
    deepLink: link,
    url: '',
    // A format to start from is no design that one could mark.
    ...(!isPlain && { sku: design.id }),
    isPersonalised: !design.readyMade,
  };
}
