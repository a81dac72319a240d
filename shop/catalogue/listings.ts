/*
 * Groups the designs by family once, when the module loads, and answers from those groups which
 * families a category has, in what order, and as what records. listFamilies is the way through it:
 * familiesIn filters and sorts, a page is cut out, and listDesign writes each design in the form
 * that lists use. Family numbers, the marks for new designs and best sellers, and the orders are
 * computed from names and numbers, so they stay the same between calls while the catalogue does.
 */
import { artAddress } from '../pictures/addresses.ts';
import type { ShopRequest } from '../types.ts';
import { tagsOf } from './categories.ts';
import { DESIGNS, type Design, startingDesign } from './designs/designs.ts';
import { previewAddress } from './previews.ts';

type Asker = Pick<ShopRequest, 'origin' | 'locale'>;

/** A category that no screen leads to: two thousand families, for measurements. */
export const LONG_CATEGORY = 999_000;
const LONG = 2000;

/** Notebooks come with lines, dots or plain paper inside. */
export function paperOf({ scene, readyMade }: Design, origin: string) {
  if (scene !== 'notebook' || readyMade) return { extraParams: {}, availableExtraParams: [] };
  const patterns = { lined: 'lines/c9c6bf', dotted: 'dots/c9c6bf', plain: 'panel/ffffff' };
  const values = Object.entries(patterns).map(([value, art]) => ({
    value,
    previewUrl: artAddress(origin, art, 148, 210),
  }));
  return {
    extraParams: { notebookPattern: 'lined' },
    availableExtraParams: [{ key: 'notebookPattern', values }],
  };
}

/**
 * A caller may pass another id, which then also goes into the preview addresses; the long category
 * uses this to tell its repeated designs apart.
 */
export function listDesign(design: Design, { origin, locale }: Asker, id = design.id) {
  const { product, palette } = design;
  return {
    id: design.number,
    designId: id,
    designIdEncrypted: id,
    familyId: familyNumber(design.family),
    groupId: design.family,
    name: design.name,
    designName: design.name,
    designAuthorName: design.author,
    color: palette.swatch,
    categoryId: design.categoryIds[0],
    categoryIds: design.categoryIds,
    productId: product.productId,
    productTypeId: product.productTypeId,
    paperFormatId: product.paperFormatId,
    isFolded: design.folded,
    isNew: isNew(design),
    isBestseller: isBestseller(design),
    totalPages: design.folded ? 4 : design.scene === 'card' || design.calendar ? 2 : 1,
    tags: tagsOf(design),
    hasMp: false,
    spotFinishes: design.spotFinishes,
    spotFinishId: design.spotFinishes[0],
    trims: design.trims,
    trimId: design.trims[0],
    thumbnail: [`${previewAddress(origin, { ...design, id }, 'medium_3d', locale)}?w=480`],
    previews: [previewAddress(origin, { ...design, id }, 'preview_page', locale)],
    posterBindingProductId: 0,
    bindings: [],
    ...paperOf(design, origin),
  };
}

/**
 * A Map keeps the order of insertion, so families stand in the order in which DESIGNS first names
 * them. The shop's own order and the family numbers both rest on that.
 */
const families = new Map<string, Design[]>();
for (const design of DESIGNS)
  families.set(design.family, [...(families.get(design.family) ?? []), design]);
const familyNames = [...families.keys()];

/**
 * The first family is 5001. A name that is not in the list has index -1 and gets 5000.
 */
const familyNumber = (family: string): number => 5001 + familyNames.indexOf(family);

export const familyOf = (design: Design): Design[] => families.get(design.family) ?? [design];

/** Told by its name: numbers move on when the shop gets another design. */
const isEvery = (nth: number, { family }: Design) =>
  [...family].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % nth === 0;
const isNew = (design: Design) => isEvery(5, design);
/**
 * A family is never both: a letter sum of 35 divides by 5 and by 7, and counts as new only.
 */
const isBestseller = (design: Design) => !isNew(design) && isEvery(7, design);

/** 1 by sales, 2 the newest first, 3 the best sellers first; every other order is the shop's own. */
function sorted(list: Design[][], sortBy: number): Design[][] {
  // The first design speaks for its family in every order. Families must not be empty here;
  // familiesIn removes those beforehand.
  const faces = new Map(list.map((family) => [family, family[0] as Design]));
  // Sorts a copy, highest rank first. Equal ranks keep the shop's order, because the sort is
  // stable.
  const by = (rank: (design: Design) => number) =>
    [...list].sort((a, b) => rank(faces.get(b) as Design) - rank(faces.get(a) as Design));
  // A fixed scramble of the number stands in for sales: 12 gives 95028 and ranks 28, 13 gives
  // 102947 and ranks 947, so 13 comes first.
  if (sortBy === 1) return by(({ number }) => (number * 7919) % 1000);
  // The added 1e9 lifts new designs above all others while numbers stay below it; within both
  // parts the higher number leads.
  if (sortBy === 2) return by((design) => design.number + (isNew(design) ? 1e9 : 0));
  return sortBy === 3 ? by((design) => Number(isBestseller(design))) : list;
}

/** Designs of a category by family, without those that the customer's filters leave out. */
export function familiesIn(
  categoryId: number,
  sortBy: number,
  fits: (design: Design) => boolean = () => true,
): Design[][] {
  // Designs are filtered one by one, so a family can stay with fewer members and another first
  // design.
  const found = [...families.values()]
    .map((family) =>
      family.filter((design) => design.categoryIds.includes(categoryId) && fits(design)),
    )
    .filter((family) => family.length > 0);
  return sorted(found, sortBy);
}

/** Sizes of a shirt look alike, and one of them stands for all in a list. */
export const lookingDifferent = (family: Design[]) =>
  [
    ...new Map(
      family.toReversed().map((design) => {
        // A Map keeps the last value set for a key. Going through the family backwards thus leaves
        // the earliest design of each colour, and the second reversal restores the direction:
        // white S, white M, navy S becomes white S, navy S.
        const { scene, product } = design;
        return [scene === 'shirt' ? product.productUid.split('_')[1] : design.id, design];
      }),
    ).values(),
  ].toReversed();

export function listFamilies(
  categoryId: number,
  sortBy: number,
  limit: number,
  offset: number,
  asker: Asker,
) {
  if (categoryId === LONG_CATEGORY) {
    const all = [...families.values()];
    // The end never passes LONG: offset 1990 with limit 50 gives ten families, 1991 to 2000. The
    // order asked for plays no part here.
    const end = limit > 0 ? Math.min(offset + limit, LONG) : LONG;
    return Array.from({ length: Math.max(0, end - offset) }, (_, i) => {
      const [design] = all[(offset + i) % all.length] as [Design];
      const number = offset + i + 1;
      return {
        designs: [
          { ...listDesign(design, asker, `${design.id}~${number}`), groupId: `long-${number}` },
        ],
      };
    });
  }
  const found = familiesIn(categoryId, sortBy);
  // What editors begin with is listed only where there is nothing else.
  const designed = found.filter(
    ([design]) => design !== startingDesign((design as Design).product),
  );
  // A limit of 0 means no limit. The cut comes after the filtering, so offsets count only families
  // that are really listed.
  const page = (designed.length > 0 ? designed : found).slice(
    offset,
    limit > 0 ? offset + limit : undefined,
  );
  return page.map((family) => ({ designs: family.map((design) => listDesign(design, asker)) }));
}
