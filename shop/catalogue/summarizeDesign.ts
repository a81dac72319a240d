/*
 * Sums up one design for an asker: its ids, a name and description in the asker's language,
 * addresses of two pictures, and how it is turned and folded. summarizeDesign finds the design by
 * its public id, and nameOf decides whether its own name or a general one from OWN is shown.
 */
import type { DesignSummary, ShopRequest } from '../types.ts';
import { type Design, findDesign } from './designs/designs.ts';
import { orientationOf } from './getPublicDesign.ts';
import { previewAddress } from './previews.ts';
import { describeVariant } from './products.ts';
import { type Word, wordOf } from './words.ts';

/** Designs that hold nothing but the customer's photos have no name of their own. */
const OWN: [Word, number[]][] = [
  ['ownBook', [79, 80, 106]],
  ['ownMug', [91, 92, 127]],
  ['ownCanvas', [88, 89, 90, 130]],
  ['ownPoster', [54, 136]],
  ['ownAcrylic', [104, 131]],
  ['ownMetallic', [105, 132]],
  ['ownWood', [138]],
  ['ownFoam', [137]],
  ['ownCase', [178]],
  ['ownShirt', [108]],
  ['organicShirt', [109]],
  ['wallpaper', [177]],
  ['photoPrints', [45]],
];

/**
 * Gives the name to show. Having a type in OWN isn't enough: the general word is used only when
 * the design is named after its size, the sign that it has no name of its own. A shirt of type 108
 * whose name equals its size becomes the word of ownShirt, while one with a real name keeps it
 * untranslated.
 */
function nameOf({ name, product }: Design, locale: string): string {
  // The first row with the type wins, so a type should stand in one row only. Without a row the
  // empty array leaves word undefined, and the design's name is used.
  const [word] = OWN.find(([, types]) => types.includes(product.productTypeId)) ?? [];
  return word && name === product.size ? wordOf(word, locale) : name;
}

/**
 * An unknown id gives undefined rather than an error, so the caller decides what that means.
 */
export function summarizeDesign(
  encPublicDesignId: string,
  { origin, locale }: Pick<ShopRequest, 'origin' | 'locale'>,
): DesignSummary | undefined {
  const design = findDesign(encPublicDesignId);
  if (!design) return undefined;
  const { product } = design;
  // The first of a design's categories counts as its category. The cast takes for granted that
  // there is at least one; for an empty list the field would be undefined in spite of its type.
  return {
    encPublicDesignId,
    designId: design.number,
    categoryId: design.categoryIds[0] as number,
    productId: product.productId,
    productUid: product.productUid,
    productTypeId: product.productTypeId,
    name: nameOf(design, locale),
    description: describeVariant(product, locale),
    previewUrl: previewAddress(origin, design, 'preview_page', locale),
    thumbnailUrl: previewAddress(origin, design, 'medium_3d', locale),
    orientationId: orientationOf(design),
    foldingType: design.folded ? 'letterfold' : 'flat',
  };
}
