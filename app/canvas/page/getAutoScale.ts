/*
 * Finds the largest scale that satisfies all limits given by the caller: the width, the height
 * and, if asked for, the width of the surrounding scene. Each limit adds a candidate, and the
 * smallest wins.
 */
import { Dimensions } from 'react-native';
import type { PageRecord, Size } from '../../design/structure/record/DesignStructure';
import type { EditorScene } from '../../design/structure/record/EditorScene';
import { calculateScale } from '../../design/structure/record/geometry';

/** The pixels per millimetre at which a page just fits into its space, with `padding` around it. */
export function getAutoScale(
  pageData: Pick<PageRecord, 'format'>,
  padding: number,
  width?: number | null,
  height?: number | null,
  designBackground?: EditorScene | null,
  backgroundSize?: Size | null,
  isScalingBasedOnBackgroundEnabled = false,
) {
  const { visible_width, visible_height } = pageData.format;
  // The window's width steps in only when neither a width nor a height is given, so the list of
  // candidates isn't left empty.
  const available = width || (height ? undefined : Dimensions.get('window').width);
  const scales: number[] = [];
  if (available) {
    scales.push(calculateScale(visible_width, available - 2 * padding));
    // The scene counts only along with a width; a call with just a height ignores it.
    if (isScalingBasedOnBackgroundEnabled && designBackground && backgroundSize) {
      // For a space of 300, a picture 2000 wide and a place of 500 in it, the scene is 1200 wide.
      // With a padding of 60 it may take 300 + 480 = 780, which gives 0.65.
      const sceneWidth = (backgroundSize.width * available) / designBackground.width;
      scales.push(calculateScale(sceneWidth, available + 8 * padding));
    }
  }
  if (height) scales.push(calculateScale(visible_height, height - 2 * padding));
  return Math.min(...scales);
}
