import type { PageRecord } from '../../design/structure/record/DesignStructure';

export enum MugPreviewViewType {
  HandleLeft = 'HandleLeft',
  Middle = 'Middle',
  HandleRight = 'HandleRight',
}
const { HandleLeft, Middle, HandleRight } = MugPreviewViewType;

export const leftHandPreviews = [HandleRight, Middle, HandleLeft];
export const rightHandPreviews = [HandleLeft, Middle, HandleRight];

/** Where the mug's body is on its picture, in points of the picture. */
export const previewPositions = {
  [HandleLeft]: { left: 104, top: 49, width: 217, height: 245 },
  [Middle]: { left: 77, top: 48, width: 216, height: 245 },
  [HandleRight]: { left: 49, top: 49, width: 218, height: 245 },
};
export const MUG_PICTURE = { width: 370, height: 343 };

/** Whoever holds the mug in the left hand sees it from the other side first. */
export const isForLeftHand = (page: PageRecord | undefined) =>
  !!page?.layout?.name?.startsWith('left_handed_mug');

/** How far the page is moved to the left under the window through which the mug shows it. */
export const getPageOffset = (type: MugPreviewViewType, pageWidth: number, width: number) =>
  ({ [HandleLeft]: 0, [Middle]: 0.5, [HandleRight]: 1 })[type] * (width - pageWidth);
