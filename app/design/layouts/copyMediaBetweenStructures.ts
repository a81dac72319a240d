/*
 * Carries the media of one spread document over to another, whose pages may differ in size.
 * Spreads are matched by name and pages by page_nr; whatever has no match stays as the target has
 * it. New objects are returned along the way, and neither document is changed.
 */
import type {
  MediaElement,
  Spread,
  SpreadDocument,
  SpreadPage,
} from '../formats/spread/SpreadDocument';

const BOX_FIELDS = ['x', 'y', 'width', 'height', 'px', 'py', 'pw', 'ph'] as const;

/** The photo grows with its frame, or it would no longer cover it. */
function scaleElement(element: MediaElement, factor: number) {
  const scaled = { ...element };
  for (const field of BOX_FIELDS) {
    const value = element[field];
    if (value !== undefined) scaled[field] = value * factor;
  }
  return scaled;
}

function copyPageMedia(source: SpreadPage, target: SpreadPage): SpreadPage {
  // The larger ratio wins, so the media still span the page both ways: from 200 x 100 to 300 x 200
  // the ratios are 1.5 and 2, and 2 is taken.
  const factor =
    source.width === target.width && source.height === target.height
      ? 1
      : Math.max(target.width / source.width, target.height / source.height);
  // Only pages with media get here, as copySpreadMedia looks for them.
  const media = source.groups!.media!;
  return {
    ...target,
    layoutSchemaName: source.layoutSchemaName,
    groups: {
      ...target.groups,
      media: factor === 1 ? media : media.map((element) => scaleElement(element, factor)),
    },
  };
}

const copySpreadMedia = (source: Spread, target: Spread): Spread => ({
  ...target,
  layoutSchemaName: source.layoutSchemaName,
  pages: target.pages.map((page) => {
    const from = source.pages.find(
      ({ page_nr: number, groups }) => number === page.page_nr && groups?.media,
    );
    return from ? copyPageMedia(from, page) : page;
  }),
});

/** The target document with the elements and schema names of the spreads that both have. */
export const copyMediaBetweenStructures = (
  source: SpreadDocument,
  target: SpreadDocument,
): SpreadDocument => ({
  ...target,
  spreads: target.spreads.map((spread) => {
    const from = source.spreads.find(({ name }) => name === spread.name);
    return from ? copySpreadMedia(from, spread) : spread;
  }),
});
