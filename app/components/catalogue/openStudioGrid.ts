/*
 * Opens the grid of a whole category under the given title. The category is read from the first
 * design alone, so callers pass designs that share one.
 */
import type { NavigationProp } from '@react-navigation/native';
import type { RouteParams } from '../../navigation/RouteParams';
import type { AbstractDesign } from '../../products/AbstractDesign';

/** Goes from a few designs to all of their category. */
export function openStudioGrid(
  navigation: Pick<NavigationProp<RouteParams>, 'navigate'>,
  title: string,
  designs: AbstractDesign[] = [],
) {
  const [first] = designs;
  // With no design there is no category to open, so the call does nothing.
  if (!first) return;
  navigation.navigate('SelectStudioAbstractDesignFamily', {
    categoryId: first.categoryId,
    designs,
    isSelectMyPhotos: false,
    categoryName: title,
    isStudioSelection: true,
  });
}
