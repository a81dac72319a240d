import type { CatalogueDesign, DesignFamily } from '../../products/CatalogueDesign';
import type { Filters } from './filters';

/** The selected tags by filter kind; kinds without a selected tag are left out. */
export const getSelectedFilters = (filters: Filters, selectedTags: readonly number[]): number[][] =>
  Object.values(filters)
    .map((entries) => entries.map(({ tag }) => tag).filter((tag) => selectedTags.includes(tag)))
    .filter((tags) => tags.length > 0);

/**
 * The families with a design that has one tag of every group and belongs to one of the
 * subcategories, if any are given. That design comes to the front of its family. A group of designs
 * is shown once, in the first family that has it.
 */
export function filterFamilies(
  families: readonly DesignFamily[],
  selectedGroups: readonly (readonly number[])[],
  subcategoryIds: readonly number[],
) {
  const groups = selectedGroups.map((tags) => new Set(tags));
  const subcategories = new Set(subcategoryIds);
  const taken = new Set<CatalogueDesign['groupId']>();
  const enabledTags = new Set<number>();

  const passes = ({ groupId, tags = [], categoryIds = [] }: CatalogueDesign) =>
    !taken.has(groupId) &&
    groups.every((group) => tags.some((tag) => group.has(tag))) &&
    (subcategories.size === 0 || categoryIds.some((id) => subcategories.has(id)));

  const kept = families.flatMap((family) => {
    const passing = family.filter(passes);
    const face = passing[0];
    if (!face) return [];
    for (const { tags = [], groupId } of passing) {
      for (const tag of tags) enabledTags.add(Number(tag));
      if (groupId) taken.add(groupId);
    }
    return [family[0] === face ? family : [face, ...family.filter((design) => design !== face)]];
  });
  return { families: kept, enabledTags: [...enabledTags] };
}
