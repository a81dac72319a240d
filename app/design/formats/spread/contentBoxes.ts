import type { PageGroups } from '../../structure/record/DesignStructure';
import type { SpreadDocument } from './SpreadDocument';

type Groups = Pick<PageGroups, 'content'> | null | undefined;

export const WALL_ART_CONTENT_BOX = 'Content Front';
export const WALL_ART_CONTENT_SIDE_BOX = 'Content Side';

export const filterContentByName = (groups: Groups, names: readonly string[]) =>
  groups?.content?.find(({ name }) => name !== undefined && names.includes(name));

/** The box that a page's layouts fill. */
export const filterContent = (groups: Groups) =>
  filterContentByName(groups, ['Content', WALL_ART_CONTENT_SIDE_BOX]);

/** How much of a wrapped print folds around the edge of its frame, in millimetres. */
export function getFoldedArea(groups: Groups) {
  const front = filterContentByName(groups, [WALL_ART_CONTENT_BOX]);
  const side = filterContentByName(groups, [WALL_ART_CONTENT_SIDE_BOX]);
  return front && side ? front.x - side.x : 0;
}

/** Where the front panel of a cover begins. Its frames are measured from there. */
export const getCoverOffset = (groups: Groups) =>
  groups?.content?.find(({ type }) => type === 'sample')?.x ?? 0;

/** The spine of a book; its width is that of the box. */
export const getCoverSpineBox = (document: SpreadDocument) =>
  document.spreads
    .flat()
    .find(({ name }) => name === 'Cover')
    ?.pages[0]?.groups?.blank?.find(({ name }) => name === 'Content Spine');
