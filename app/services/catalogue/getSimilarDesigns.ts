/*
 * Ranks families by the average number of wanted tags that their designs share, and returns the
 * best twelve at most.
 */
import type { DesignFamily } from '../../products/CatalogueDesign';

const MOST = 12;

/** The families that share most of the tags, without the one of the design itself. */
export function getSimilarDesigns(
  families: readonly DesignFamily[],
  tags: readonly number[] | null | undefined,
  currentDesignId: unknown,
): DesignFamily[] {
  const wanted = new Set(tags);
  const likeness = (family: DesignFamily) => {
    // Without wanted tags all families tie at 0, and the stable sort keeps them in the given
    // order.
    if (wanted.size === 0) return 0;
    const shared = family.map(
      (design) => [...new Set(design.tags)].filter((tag) => wanted.has(tag)).length,
    );
    // Designs sharing 2 and 1 tags give 1.5, so a family does not rank higher for its size alone.
    return shared.reduce((sum, count) => sum + count, 0) / family.length;
  };
  // If no family has the design this is -1, which equals no index, and none is left out.
  const own = families.findLastIndex((family) =>
    family.some(({ designId }) => designId === currentDesignId),
  );
  return families
    .filter((_, index) => index !== own)
    .map((family) => ({ family, likeness: likeness(family) }))
    .sort((a, b) => b.likeness - a.likeness)
    .slice(0, MOST)
    .map(({ family }) => family);
}
