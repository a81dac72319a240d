/*
 * Narrows the photo box on a mug's first page to its left or right half, copying just the objects
 * that lead to that box.
 */
import { MugPrintArea } from '../../../products/Attributes';
import type { SpreadDocument } from './SpreadDocument';

/** A mug that is printed on one side has half the room for photos. */
export function applyMugPrintArea<Document extends Pick<SpreadDocument, 'spreads'>>(
  document: Document,
  printArea: string | undefined,
): Document {
  const isLeft = printArea === MugPrintArea.simplePhotoLeft;
  const [spread, ...spreads] = document.spreads;
  const [page, ...pages] = spread?.pages ?? [];
  const boxes = page?.groups?.mediabox;
  const box = boxes?.find(({ name }) => name === 'Media Box') ?? boxes?.[0];
  if (!spread || !page || !box || !(isLeft || printArea === MugPrintArea.simplePhotoRight)) {
    return document;
  }
  const width = box.width / 2;
  // A box at x 10 with width 200 becomes x 10, width 100 on the left, or x 110, width 100 on the
  // right.
  const half = { ...box, width, x: isLeft ? box.x : box.x + width };
  const mediabox = boxes?.map((each) => (each === box ? half : each));
  const halved = { ...page, groups: { ...page.groups, mediabox } };
  return { ...document, spreads: [{ ...spread, pages: [halved, ...pages] }, ...spreads] };
}
