import {
  enlargeToSheet,
  generateWallArtLayouts,
  paperFormatProductTypeByProductType,
} from '../../../design/layouts/generateWallArtLayouts';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../../design/structure/record/DesignStructure';
import { ProductType } from '../../../products/ProductType';
import {
  isApparelOrLaterTypeId,
  isPosterTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import type { AppThunk } from '../../../state/types';
import { getPaperFormat } from '../../paperFormats/getPaperFormat';
import { findPublicDesignPaperFormat } from '../opening/paperFormatOfDesign';
import { createDesignFromPaperFormat } from './createDesignFromPaperFormat';

const LENGTHS = ['left', 'top', 'width', 'height'] as const;
/** Millimetres. */
const NEAR = 0.1;

/** Whether the page has the layout's frames, in their places. */
const isLaidOutAs = ({ frames }: PageLayout, { layout }: PageRecord) =>
  frames.length === layout?.frames.length &&
  frames.every((frame, index) =>
    LENGTHS.every((length) => Math.abs(frame[length] - layout.frames[index]![length]) < NEAR),
  );

type Print = Pick<DesignStructure, 'pages' | 'productTypeId' | 'productId' | 'encPublicDesignId'>;

/**
 * What a document doesn't tell of a print that the app has laid out itself: its format, with what
 * folds around a canvas, and its layout. Nothing for other designs.
 */
export const readSheet =
  ({
    pages,
    productTypeId,
    productId = '',
    encPublicDesignId = '',
  }: Print): AppThunk<Promise<Partial<DesignStructure> | undefined>> =>
  async (dispatch) => {
    const family = paperFormatProductTypeByProductType(productTypeFromTypeId(productTypeId));
    if (!family || isApparelOrLaterTypeId(productTypeId)) return undefined;
    const paperFormat = await getPaperFormat(productId, family);
    if (!paperFormat) return undefined;
    const sheet = enlargeToSheet(paperFormat);
    const { layouts } = generateWallArtLayouts(sheet, productTypeId);
    const layoutOf = (page: PageRecord) => layouts.find((layout) => isLaidOutAs(layout, page));

    let extraParams: DesignStructure['extraParams'];
    if (isPosterTypeId(productTypeId)) {
      // Most posters are made from templates, which are no template of a format, or look otherwise.
      const isOwn = await findPublicDesignPaperFormat(encPublicDesignId, ProductType.Poster);
      if (!isOwn || !pages.every(layoutOf)) return undefined;
      extraParams = { posterEditorFunnel: 'canvas-editor' };
    }
    const made = dispatch(createDesignFromPaperFormat(sheet, 'canvas'));
    const { type, format } = made.pages![0]!;
    return {
      ...made,
      internalUid: undefined,
      extraParams,
      pages: pages.map(({ groups, ...page }) => ({
        ...page,
        type,
        format,
        layout: {
          ...(layoutOf(page) ?? { ...layouts[0], name: undefined }),
          frames: page.layout?.frames ?? [],
        },
      })),
    };
  };
