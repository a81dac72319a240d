import type { SelectedFacets } from '../../services/search/SearchAnswer';

/** The selection after a tap on a value. Groups without a ticked value aren't in it. */
export function toggleFacet(
  selected: readonly SelectedFacets[],
  id: string,
  value: string,
): SelectedFacets[] {
  if (!selected.some((group) => group.id === id)) return [...selected, { id, values: [value] }];
  return selected
    .map((group) => {
      if (group.id !== id) return group;
      const others = group.values.filter((each) => each !== value);
      const isTicked = others.length < group.values.length;
      return { id, values: isTicked ? others : [...others, value] };
    })
    .filter(({ values }) => values.length > 0);
}

export const countSelected = (selected: readonly SelectedFacets[]) =>
  selected.reduce((sum, { values }) => sum + values.length, 0);
