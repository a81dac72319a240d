/*
 * Sorts image elements by their flags; artwork is ruled out first, so a background marked as a
 * sample still counts as background.
 */
import { isSet, type ShortKeyElement } from './ShortKeyPage';

type Element = ShortKeyElement | null | undefined;

export const isBackgroundOrForegroundElement = (element: Element) =>
  element?.t === 'image' && (isSet(element.ifg) || isSet(element.ib));

/** Stands where the customer's photo will be. */
export const isSampleImageElement = (element: Element) =>
  element?.t === 'image' && !isBackgroundOrForegroundElement(element) && isSet(element.is);
