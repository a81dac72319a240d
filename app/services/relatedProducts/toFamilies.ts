import type { CatalogueDesign } from '../../products/CatalogueDesign';
import { previewIdOf } from '../../products/previewIdOf';
import type { RelatedProductItem } from '../../state/relatedProducts';

/** The address of a design's page in the web shop ends with its encrypted id. */
export const encryptedIdOf = (url: string | null | undefined) =>
  url
    ?.replace(/[?#].*/, '')
    .split('/')
    .filter(Boolean)
    .at(-1);

/** What the shop recommends, as the design lists take it: families of one. */
export const toFamilies = (items: readonly RelatedProductItem[] | undefined): CatalogueDesign[][] =>
  (items ?? []).map((item) => [
    {
      ...item,
      designIdEncrypted: (item.designIdEncrypted as string) ?? encryptedIdOf(item.url),
      previewId: (item.previewId as string) ?? previewIdOf(item.thumbnail),
      spotFinishes: (item.spotFinishes as number[]) ?? [],
    },
  ]);
