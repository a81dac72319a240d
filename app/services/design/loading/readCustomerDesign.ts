/*
 * Turns a design, in whichever form the shop keeps it, into the partial `DesignStructure` that the
 * editors use. `readCustomerDesign` goes through `readStored`, which looks at the reply: one with
 * a `designStructure` goes to `readSpreads`, any other to `readPages`, and both give a
 * `ReadDesign`. If awaited photos have come in, it reads once more. `addPictures` is a separate
 * step on the result, adding gallery photos, clip-arts, bindings and the frame. Both hand back a
 * design and leave it to the caller to store it.
 */
import { numberOf } from '../../../design/formats/numberOf';
import { convertCalendarDesign } from '../../../design/formats/shortKey/convertCalendarDesign';
import { convertPublicDesignPages } from '../../../design/formats/shortKey/convertPublicDesignPages';
import { listElements } from '../../../design/formats/shortKey/ShortKeyPage';
import { shouldSplitPages } from '../../../design/formats/shortKey/spreadHalves';
import { mergeInputPhotosIntoPages } from '../../../design/layouts/mergeInputPhotosIntoPages';
import { type LeftOut, rememberLeftOut } from '../../../design/structure/pages/leftOut';
import type { DesignStructure, PageRecord } from '../../../design/structure/record/DesignStructure';
import { photosToDesignImages } from '../../../design/structure/record/images';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import {
  isAcrylicPrintTypeId,
  isCalendarTypeId,
  isCanvasTypeId,
  isLayflatTypeId,
  isMetallicPrintTypeId,
  isMugTypeId,
  isPhotobookTypeId,
  isSpreadDesignTypeId,
} from '../../../products/productTypePredicates';
import type { AppThunk } from '../../../state/types';
import { fromShopTime } from '../../api/shopClock';
import { takeAwaitedPhotos } from '../../upload/awaitedPhotos';
import { getPublicDesign } from '../getPublicDesign';
import { parseProductDesignStructure } from '../parseProductDesignStructure';
import { parseSpreadDesignStructure } from '../parseSpreadDesignStructure';
import { loadCustomerClipArts } from '../requests/loadCustomerClipArts';
import { convertFlipbookDesign } from './convertFlipbookDesign';
import { convertMugDesign, convertWallArtDesign } from './convertWallArtDesign';
import {
  type CustomerDesign,
  type CustomerDesignV3,
  customerDesignGetRequest,
  fetchCustomerDesignV3,
  getPersonalizedDesignRequest,
} from './customerDesigns';
import { mergePhotoLists } from './mergePhotoLists';
import { fetchPosterBindings, findFrameId } from './posterBindings';
import { readSheet } from './readSheet';

/**
 * Pages and photos are required although the rest is optional, because `addPictures` merges into
 * both without checking.
 */
interface ReadDesign extends Partial<DesignStructure> {
  pages: PageRecord[];
  photos: SourcePhoto[];
  /** The shop keeps it otherwise than it is read, as earlier versions saved it, and would print it so. */
  isMisfiled?: boolean;
}

/** A design that was written by this app: see `isOwnDocument`. */
const STORED = { isOwnDocument: true };

/** The shop keeps no print safety margin with a design, and with a document no bleed: its template has them. */
async function fetchEdges(encPublicDesignId = '') {
  // A template that can't be fetched doesn't stop the load; the edges are then read from
  // undefined.
  const template = await getPublicDesign(encPublicDesignId).catch(() => undefined);
  // The first page speaks for the whole template.
  const { bleed, margin } = Object.values(template?.structure ?? {})[0] ?? {};
  return { bleed: numberOf(bleed), margin: numberOf(margin) };
}

/** A page that was measured with its bleed. */
const withEdges = ({ format, ...page }: PageRecord, bleed: number, margin: number): PageRecord => ({
  ...page,
  format: {
    ...format,
    visible_width: format.visible_width - 2 * bleed,
    visible_height: format.visible_height - 2 * bleed,
    bleed,
    printSafetyMargin: margin || format.printSafetyMargin,
  },
});

/** Reads the pages in which the shop keeps a design, each product in its own way. */
async function readPages(design: CustomerDesign): Promise<ReadDesign> {
  // The order of the checks matters: books, mugs and wall art return before the template is asked
  // for, so only the remaining products cost that request.
  const { productTypeId, foldingType, extraParams } = design;
  const productId = design.productId!;
  if (isPhotobookTypeId(productTypeId)) {
    return (await convertFlipbookDesign(
      design.structure,
      productId,
      {},
      productTypeId,
    )) as ReadDesign;
  }
  if (isMugTypeId(productTypeId)) return convertMugDesign(design.structure, productId);
  // The funnel noted in `extraParams` also sends designs of other product types to the wall art
  // reader.
  if (
    isCanvasTypeId(productTypeId) ||
    isAcrylicPrintTypeId(productTypeId) ||
    isMetallicPrintTypeId(productTypeId) ||
    extraParams?.posterEditorFunnel === 'canvas-editor'
  ) {
    const read = await convertWallArtDesign(design.structure, productId, productTypeId);
    // Better an error than an editor without pages: the caller can tell that the load failed.
    if (!read) throw new Error(`The shop has no format for product ${productId}`);
    return read;
  }
  // Only the margin is needed from the template here.
  const { margin } = await fetchEdges(design.encPublicDesignId);
  // The margin stands before the page's own fields, so a page that has one keeps it.
  const structure = Object.values(design.structure).map((page) => ({ margin, ...page }));
  if (isCalendarTypeId(productTypeId)) {
    return convertCalendarDesign(structure, productTypeId, design.staticElements, {
      product_type_id: productTypeId,
      category_id: design.categoryId,
      public_design_id: design.encPublicDesignId,
    });
  }
  const isFolded = shouldSplitPages(foldingType, productTypeId);
  // One element with a truthy `fpnr` on any page is enough.
  const hasPanels = structure.some((page) => listElements(page).some(({ fpnr }) => fpnr));
  // Folded designs are split, flat ones without panels are read as they are. What goes on from
  // here is flat but has panels.
  if (isFolded || !hasPanels) return convertPublicDesignPages(structure, isFolded);
  // Up to version 5.4 three or four labels were stored as a folded card, which has four pages.
  const read = convertPublicDesignPages(structure, true);
  // Splitting gives pages without frames where no label was, and these are dropped: three labels
  // end as three pages.
  const pages = read.pages.filter(({ layout }) => layout?.frames.length);
  return { ...read, pages, isMisfiled: true };
}

/** Reads the document of spreads in which the shop keeps a design. */
const readSpreads =
  (design: CustomerDesignV3, typeHint: number | undefined): AppThunk<Promise<ReadDesign>> =>
  async (dispatch) => {
    const { designStructure: document, productId, productTypeId, encPublicDesignId } = design;
    // The caller's hint chooses the parser, not the product type in the reply. Both parsers are
    // told that the document is the app's own.
    const read = isLayflatTypeId(typeHint)
      ? await parseSpreadDesignStructure(document, productId, STORED)
      : await parseProductDesignStructure({ ...design, productId: productId! }, STORED);
    if (!read) throw new Error(`The shop has no format for product ${productId}`);
    const { pages } = read;
    const content = {
      ...read,
      productUid: design.productUid,
      internalUid: design.internalUid,
      pageCount: document.page_count,
      pageCountLimit: document.page_count_limit,
    };
    // Pages with grouped content are complete already and need neither the sheet nor the
    // template's edges.
    if (pages.some(({ groups }) => groups?.content)) return content;
    const print = { pages, productTypeId, productId, encPublicDesignId };
    // May give nothing, in which case the edges come from the template below.
    const onSheet = await dispatch(readSheet(print));
    if (onSheet) {
      const { visible_width: width } = onSheet.pages![0]!.format;
      // Compares the sheet's first page with the width the stored layout was made for. With 210
      // against 216 the difference is 6 and the design is misfiled; up to 1 passes as rounding. A
      // document without a `product_uid` is misfiled whatever its width.
      const isTooLarge = Math.abs(width - pages[0]!.layout!.width!) > 1;
      // The sheet's fields come after the content's, so its pages replace the parsed ones.
      return { ...content, ...onSheet, isMisfiled: isTooLarge || !document.product_uid };
    }
    const { bleed, margin } = await fetchEdges(encPublicDesignId);
    // The stored size includes the bleed on both sides: a width of 216 with a bleed of 3 becomes a
    // visible 210.
    return { ...content, pages: pages.map((page) => withEdges(page, bleed, margin)) };
  };

/** Each product type is kept in a form of its own; designs of spreads can't be had in the other. */
async function fetchDesign(
  customerDesignId: number | string,
  typeHint: number | undefined,
): Promise<CustomerDesign | CustomerDesignV3> {
  // Without a hint for spreads this takes a single request.
  if (!isSpreadDesignTypeId(typeHint)) return customerDesignGetRequest(customerDesignId);
  const design = await fetchCustomerDesignV3(Number(customerDesignId));
  // A reply without a `designStructure` isn't in the form of spreads, so the design is asked for
  // again in the other form.
  return 'designStructure' in design ? design : customerDesignGetRequest(customerDesignId);
}

type Template = Parameters<typeof getPersonalizedDesignRequest>[0];

/**
 * With a template the shop fills that one, and `customerDesignId` isn't used for fetching.
 */
const readStored =
  (
    customerDesignId: number | string,
    typeHint?: number,
    template?: Template,
  ): AppThunk<Promise<ReadDesign>> =>
  async (dispatch) => {
    const design = template
      ? await getPersonalizedDesignRequest(template)
      : await fetchDesign(customerDesignId, typeHint);
    // Decided by the reply and not by the hint, since `fetchDesign` may have fallen back to the
    // other form.
    const isSpread = 'designStructure' in design;
    const content = isSpread
      ? await dispatch(readSpreads(design, typeHint))
      : await readPages(design);
    const { updatedAt } = design;
    // Content read from the pages goes before the record's own fields where both exist. A filled
    // template gets no customer id and no save times, as the customer hasn't saved it. A stored
    // design is also misfiled when the hint says spreads but the reply came as pages.
    return {
      pages: content.pages,
      format: content.format ?? null,
      staticElements: content.staticElements ?? null,
      title: content.title,
      isLayflat: content.isLayflat,
      // The gallery knows those of spreads better.
      photos: isSpread ? [] : content.photos,
      encPublicDesignId: content.encPublicDesignId ?? design.encPublicDesignId,
      productTypeId: design.productTypeId,
      productId: design.productId,
      orientationId: design.orientationId,
      foldingType: design.foldingType,
      categoryId: design.categoryId,
      spotFinishes: design.spotFinishes,
      spotFinishId: design.spotFinishId,
      trims: design.trims ?? [],
      trimId: design.trimId,
      calendarStartDate: design.calendarStartDate,
      availableCalendarStartDates: design.availableCalendarStartDates,
      extraParams: content.extraParams
        ? { ...design.extraParams, ...content.extraParams }
        : design.extraParams,
      availableExtraParams: design.availableExtraParams ?? [],
      posterBindingProductId:
        design.posterBindingProductId ??
        (design.extraParams?.posterBindingProductId as number | undefined),
      productUid: content.productUid,
      internalUid: content.internalUid,
      dimensions: content.dimensions,
      pageCountLimit: content.pageCountLimit,
      pageCount: content.pageCount,
      ...(!template && {
        customerDesignId: Number(customerDesignId),
        encryptedDesignId: design.encryptedDesignId,
        lastSavedToBackendAt: updatedAt,
        // Opening it is no change: another tab may have made one since.
        lastModified: updatedAt ? fromShopTime(updatedAt) : undefined,
      }),
      isMisfiled: content.isMisfiled || (!isSpread && !template && isSpreadDesignTypeId(typeHint)),
    };
  };

/**
 * A design of the customer's as it was when the shop saved it last, or a template that the shop fills
 * with their photos. Touches no state.
 */
export const readCustomerDesign =
  (
    customerDesignId: number | string,
    typeHint?: number,
    template?: Template,
  ): AppThunk<Promise<ReadDesign>> =>
  async (dispatch) => {
    const design = await dispatch(readStored(customerDesignId, typeHint, template));
    // An error here counts as no further photos, so the design already read is still returned.
    const hasMore = await takeAwaitedPhotos(design).catch(() => false);
    // The second reading leaves out the template and fetches by `customerDesignId`, to get the
    // design with the photos that have arrived.
    return hasMore ? dispatch(readStored(customerDesignId, typeHint)) : design;
  };

/** With the photos of its gallery, its clip-arts and what can be bought with it. */
export const addPictures =
  <D extends ReadDesign>(design: D, photos: SourcePhoto[]): AppThunk<Promise<D>> =>
  async (_dispatch, getState) => {
    const { customerDesignId, productTypeId, extraParams } = design;
    const leftOut = extraParams?.leftOut as LeftOut | undefined;
    // Photos are merged into the pages first; what was left out is then noted on those merged
    // pages.
    const merged = mergeInputPhotosIntoPages(design.pages, photos);
    const pages = leftOut
      ? merged.map((page) => rememberLeftOut(page, leftOut, photosToDesignImages(photos)))
      : merged;
    // Clip-arts are asked for only when the design has an id and a product type, and if that fails
    // the pages stay as merged. Bindings are fetched anew even if the design brought some. The
    // frame comes last, so the basket is read as it is after these requests, not as it was before.
    return {
      ...design,
      photos: mergePhotoLists(design.photos, photos),
      pages:
        productTypeId && customerDesignId
          ? await loadCustomerClipArts(productTypeId, customerDesignId, pages).catch(() => pages)
          : pages,
      bindings: await fetchPosterBindings(design, true),
      posterBindingProductId: findFrameId(design)(getState()),
    };
  };
