/*
 * Checks how designs are narrowed down: filtering families, grouping the selected tags by kind,
 * and ranking similar families. Results are compared as design ids, so the order inside a family
 * counts as well.
 */
import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import { filterFamilies, getSelectedFilters } from './filterFamilies';
import { getSimilarDesigns } from './getSimilarDesigns';

const design = (designId: number, more: Partial<CatalogueDesign> = {}): CatalogueDesign => ({
  designId,
  productId: designId,
  productTypeId: 4,
  previewId: `p${designId}`,
  spotFinishes: [1],
  ...more,
});

const idsOf = (families: readonly DesignFamily[]) =>
  families.map((family) => family.map(({ designId }) => designId));

const entry = (tag: number, tagTr = `tag ${tag}`) => ({ tag, tagTr });

/**
 * Designs 2 and 3 share group 'g' across two families, while the empty group id of 5 means no
 * group.
 */
const families: DesignFamily[] = [
  [design(1, { tags: [1] }), design(2, { tags: [2, 7], groupId: 'g', categoryIds: [50] })],
  [design(3, { tags: [2, 7], groupId: 'g' }), design(4, { tags: [1, 8] })],
  [design(5, { tags: [1, 7, 9], groupId: '' })],
];
// In the second row a design needs 1 or 2, and also 7. Design 2 passes and moves ahead of 1; 3 is
// refused because 2 already stands for group 'g', and 4 lacks 7, so their family drops out.
test.each([
  ['nothing selected', [], [], [[1, 2], [4, 3], [5]], [1, 2, 7, 8, 9]],
  ['one of each kind', [[1, 2], [7]], [], [[2, 1], [5]], [1, 2, 7, 9]],
  ['a subcategory', [], [50], [[2, 1]], [2, 7]],
  ['what no design has', [[3]], [], [], []],
])('families filtered by %s', (_, groups, subcategories, expected, enabled) => {
  const result = filterFamilies(families, groups, subcategories);
  expect(idsOf(result.families)).toEqual(expected);
  expect(result.enabledTags.sort()).toEqual(enabled);
});

test('selected tags are grouped by kind', () => {
  const filters = { age: [entry(1)], color: [entry(2), entry(3)], size: [entry(4)] };
  // The result follows the order of the filters, not of the selection: 3, 2, 4 gives [2, 3] and
  // [4], and `age` vanishes.
  expect(getSelectedFilters(filters, [3, 2, 4])).toEqual([[2, 3], [4]]);
});

test('similar designs share the most tags; the design’s own family is left out', () => {
  const many = Array.from({ length: 20 }, (_, id) => [
    design(id, { tags: id > 15 ? [1, 2] : [1] }),
  ]);
  const similar = idsOf(getSimilarDesigns(many, [1, 2], 17)).flat();
  // Families 16 to 19 share two tags and the others one. With 17 left out, three lead, and the
  // ties that follow keep their order until there are 12.
  expect(similar).toEqual([16, 18, 19, 0, 1, 2, 3, 4, 5, 6, 7, 8]);
  expect(idsOf(getSimilarDesigns(many, undefined, 0)).flat()).toHaveLength(12);
});
