/*
 * Moves the open design to another variant of its product, or to another wall size, by fetching
 * the target's template and fitting the customer's pages to its sheets. The exported thunk picks
 * the target, marks it as chosen at once, and does the slow conversion inside `changeDesign`. The
 * conversion runs in a fixed order, as each step needs the result of the one before: print area,
 * layouts, parsing, fitting of pages, then scenes with the frame. Whether a newer change or load
 * has taken over is checked before the result is handed on, before a failure is shown and before
 * the save.
 */
import { applyMugPrintArea } from '../../../design/formats/spread/applyMugPrintArea';
import type { SpreadDocument } from '../../../design/formats/spread/SpreadDocument';
import {
  applySchemaToSpread,
  DEFAULT_TEXT_STYLE,
} from '../../../design/layouts/applySchemaToSpread';
import { generateSchemaLayouts } from '../../../design/layouts/generateSchemaLayouts';
import { getSchema } from '../../../design/layouts/getSchema';
import { fitToSheet, moveToSheet } from '../../../design/structure/pages/moveToSheet';
import type {
  DesignStructure,
  PageRecord,
  Size,
} from '../../../design/structure/record/DesignStructure';
import { mapChanged, withFields } from '../../../design/structure/record/records';
import { latestOnly } from '../../../helpers/latestOnly';
import { tr } from '../../../localisation/tr';
import { BMAlert } from '../../../platform/alert';
import type { AbstractProductItem, SelectorChoice } from '../../../products/AbstractProduct';
import { Attributes } from '../../../products/Attributes';
import {
  findAbstractProductItem,
  getAbstractBundleGroup,
} from '../../../products/abstractProductItems';
import { findAttributeValue } from '../../../products/attributeOptions';
import { findMatchingFrameProduct, findPosterBindingItem } from '../../../products/frames';
import { ProductTypeGroup } from '../../../products/ProductType';
import {
  isApparelTypeId,
  isMugTypeId,
  isPhoneCaseTypeId,
  isStudioSelectionTypeId,
  isWallArtTypeId,
  isWallpaperTypeId,
} from '../../../products/productTypePredicates';
import { setProductUid } from '../../../state/appLanding';
import {
  abstractProductSelector,
  findItemForSelector,
  letterColorSelector,
  productItemSelector,
} from '../../../state/appLandingSelectors';
import { requestSaveToBackend } from '../../../state/designStructure';
import { isApparelMugOrPhoneCase } from '../../../state/editorCapabilities';
import { hasVariantsSelector } from '../../../state/editorTraySelectors';
import type { AppThunk } from '../../../state/types';
import { describeFailure } from '../../api/describeFailure';
import { addDesignBackgrounds } from '../addDesignBackgrounds';
import { changeDesign } from '../changeDesign';
import { syncPosterBindingToCart } from '../editing/syncPosterBindingToCart';
import { getPublicDesignV3ByProductUid } from '../getPublicDesignV3';
import { rememberLoad } from '../loading/latestLoad';
import { parseProductDesignStructure } from '../parseProductDesignStructure';

interface VariantChange {
  /**
   * Wins over `selection`. With neither given, the item chosen now is the target, so a call with
   * `size` alone keeps the variant and changes the wall.
   */
  variant?: AbstractProductItem;
  /** In place of a variant: the one that is chosen now, with this one attribute changed. */
  selection?: SelectorChoice;
  /** Of the customer's wall, in millimetres. */
  size?: Size;
}

const schemaNameOf = ({ layout, layoutSchemaName }: PageRecord) => layout?.name ?? layoutSchemaName;

/** The customer's page that belongs on a spread of the template. */
const findPage = ({ pages }: DesignStructure, name: string | undefined, index: number) =>
  pages.find(({ groups }) => groups?.extraMobileParam?.name === name) ?? pages[index];

/** The template in the layouts of the customer's pages, where the variant has them, too. */
const layOut = (
  document: SpreadDocument,
  design: DesignStructure,
  variant: AbstractProductItem,
) => ({
  ...document,
  spreads: document.spreads.map((spread, index) => {
    // A page matches by the template's name for the spread, else by position. With no match by
    // name and fewer pages than spreads, this is undefined and the spread stays as the template
    // has it.
    const page = findPage(design, spread.name, index);
    // The schema is looked up by name among those of the new variant, not carried over from the
    // page, because the same layout can have other measures there.
    const schema =
      page &&
      getSchema(variant.productTypeId, null, variant).find(
        ({ name }) => name === schemaNameOf(page),
      );
    // A layout that the variant doesn't offer leaves the template's own arrangement in place; the
    // page is fitted to that later.
    return schema
      ? applySchemaToSpread(spread, schema, DEFAULT_TEXT_STYLE, tr('editor-new-text-sample'), index)
      : spread;
  }),
});

function fitPage(
  design: DesignStructure,
  page: PageRecord,
  sheet: PageRecord,
  variant: AbstractProductItem,
) {
  const { productTypeId } = variant;
  // Photos lie on a phone case as the customer put them.
  if (isPhoneCaseTypeId(productTypeId)) return moveToSheet(page, sheet);
  // The name of the page's own layout comes first; `layoutSchemaName` stands in when the page has
  // no layout, or one without a name.
  const name = schemaNameOf(page);
  // True when `layOut` could give this sheet the page's schema. Then the sheet's layout is handed
  // over as the page's own, under the page's name; otherwise `fitToSheet` gets just the generated
  // layouts to work with.
  const isOwn = name && sheet.layoutSchemaName === name;
  return fitToSheet(page, sheet, {
    format: design.format,
    own: isOwn ? { ...sheet.layout!, name } : undefined,
    layouts: generateSchemaLayouts(sheet.format, sheet, productTypeId, null, variant).layouts,
  });
}

/** The pages on the sheets of the variant's template. */
function fitPages(design: DesignStructure, sheets: PageRecord[], variant: AbstractProductItem) {
  // The checks run from the special cases to the general one. A wallpaper is kept out of the
  // studio case, so that its pages are fitted even if its type counts as a studio selection, too.
  const { productTypeId } = variant;
  // All variants of a garment are printed alike.
  if (isApparelTypeId(productTypeId)) return design.pages;
  // The studio's pictures come with the template.
  if (isStudioSelectionTypeId(productTypeId) && !isWallpaperTypeId(productTypeId)) return sheets;
  // The template decides the number of pages. If no names match, two pages on a template of three
  // sheets give two fitted pages and the third sheet as it came; of four pages on three sheets,
  // the fourth is left out.
  return sheets.map((sheet, index) => {
    const page = findPage(design, sheet.groups?.extraMobileParam?.name, index);
    return page ? fitPage(design, page, sheet, variant) : sheet;
  });
}

/** On dark cloth, letters that nobody gave a colour are light. */
const recolorTexts = (pages: PageRecord[], former: string, next: string) =>
  former === next
    ? pages
    : mapChanged(pages, (page) => {
        // Colours are compared by value alone: a text counts as uncoloured when its colour equals
        // the letter colour of the former variant. With black before and white next, black texts
        // turn white and a red one stays red.
        const frameTextMap = mapChanged(page.frameTextMap, (text) =>
          text.color === former ? { ...text, color: next } : text,
        );
        return withFields(page, { frameTextMap });
      });

/** The frame around the design, in the variant's size. */
function keepFrame(
  { posterBindingProductId: id }: DesignStructure,
  former: AbstractProductItem | undefined,
  variant: AbstractProductItem,
) {
  const frames = getAbstractBundleGroup(ProductTypeGroup.PosterBinding, variant)?.items;
  // The frame's id may belong to the new variant or just to the former one, so both are searched.
  // The item found is then matched against the new variant's frames; the result is undefined when
  // there is no frame or the variant has none to offer.
  const frame = findPosterBindingItem(variant, id) ?? findPosterBindingItem(former, id);
  return frame && frames && findMatchingFrameProduct(frame, frames);
}

/**
 * Builds the converted design without touching the store, so the caller can still drop the result
 * when another change has overtaken it.
 */
async function moveToVariant(
  design: DesignStructure,
  former: AbstractProductItem | undefined,
  variant: AbstractProductItem,
  size?: Size,
): Promise<DesignStructure> {
  const { productTypeId, productId, internalUid, paperTypeId } = variant;
  const productUid = variant.productUid ?? design.productUid ?? '';
  const { source, imageId, dimensions, posterBindingProductId } = design;
  // A given size wins. Without one, a wallpaper keeps the dimensions it has, and other products
  // ask for the template with no size at all.
  const { width, height } = size ?? ((isWallpaperTypeId(productTypeId) && dimensions) || {});
  // The picture and the size are each sent as a pair or not at all: a source without an image id,
  // or a width of 0, leaves that argument undefined.
  const template = await getPublicDesignV3ByProductUid(
    productUid,
    source && imageId ? { source, imageId } : undefined,
    width && height ? { width, height } : undefined,
  );
  const printArea = findAttributeValue(variant, Attributes.BmMugPrintArea);
  // Has to come before `layOut`, which works on the spreads of the document that this returns.
  const document = applyMugPrintArea(template.designStructure, printArea);
  // For other types the customer's layouts aren't looked up, and the template is parsed as it
  // stands.
  const hasLayouts = [isWallArtTypeId, isWallpaperTypeId, isMugTypeId].some((test) =>
    test(productTypeId),
  );
  const made = await parseProductDesignStructure({
    productUid,
    productId,
    productTypeId,
    categoryId: design.categoryId,
    paperFormatId: variant.paperFormatId as number | undefined,
    paperTypeId,
    designStructure: hasLayouts ? layOut(document, design, variant) : document,
  });
  // Thrown before any page is fitted, so an empty template can't replace the customer's pages with
  // nothing.
  if (!made) throw new Error(`The template of ${productUid} is empty`);

  // Found before the pages are finished, because a frame decides below whether scenes are needed
  // and which bundle they show.
  const frame = keepFrame(design, former, variant);
  const pages = fitPages(design, made.pages, variant);
  const hasScenes = isApparelMugOrPhoneCase(productTypeId) || frame;
  // The old design is spread first: what isn't named below, such as its photos, carries over,
  // while everything tied to the variant is overwritten. A design that had a frame gets the
  // matching one, or 0 when none matches; a design without a frame keeps its field untouched.
  return {
    ...design,
    pages: hasScenes
      ? await addDesignBackgrounds(pages, productUid, {
          force: true,
          bundledUid: frame?.internalUid,
        })
      : pages,
    format: made.format,
    dimensions: made.dimensions,
    productUid,
    productId,
    productTypeId,
    internalUid,
    ...(posterBindingProductId && { posterBindingProductId: frame?.productId ?? 0 }),
  };
}

/**
 * Shared by all calls of the thunk, since a newer change can recognise an older one only through
 * the same counterpart.
 */
const beginChange = latestOnly();

/**
 * Makes the open design on another variant of its product, or for a wall of another size. Of several
 * changes the last one counts. Resolves with whether the design is changed; when the shop refuses,
 * the customer is told, and the former variant is the chosen one again.
 */
export const changeAbstractProductFormat =
  ({ variant, selection, size }: VariantChange): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    // Both checks are set up before anything is awaited, so that whatever starts during the
    // conversion is noticed.
    const isLatest = beginChange();
    const isOpen = rememberLoad();
    const isWanted = () => isLatest() && isOpen();
    const state = getState();
    // Both branches of the inner choice give a selector, which is then called with the state; a
    // given `variant` skips that call.
    const target =
      variant ?? (selection ? findItemForSelector(selection) : productItemSelector)(state);
    if (!target) return false;
    const { internalUid, posterBindingProductId } = state.designStructure;
    // Found through the design's own uid, taken from the state before the new choice is
    // dispatched. It is needed later to look up a frame that belongs to the former variant.
    const former = findAbstractProductItem(abstractProductSelector(state), internalUid);
    // On a product's page there is nothing to change yet.
    const isMade = hasVariantsSelector(state);
    const formerLetters = letterColorSelector(state);
    dispatch(setProductUid(target.internalUid));
    // Needs a fresh `getState()`: `state` is the snapshot from before the dispatch and would give
    // the former letter colour again, so no text would be recoloured.
    const letters = letterColorSelector(getState());
    if (!isMade) return true;
    try {
      await dispatch(
        changeDesign(async (design) => {
          const changed = await moveToVariant(design, former, target, size);
          const pages = recolorTexts(changed.pages, formerLetters, letters);
          // When overtaken, `changeDesign` gets undefined in place of a design, so a slow older
          // conversion can't cover a newer one.
          return isWanted() ? { ...changed, pages } : undefined;
        }),
      );
    } catch (failure) {
      // A failure of an overtaken change stays silent. Setting the former uid back here would undo
      // the choice that the newer change has made.
      if (isWanted()) {
        if (internalUid) dispatch(setProductUid(internalUid));
        BMAlert(describeFailure(failure));
      }
      return false;
    }
    // `changeDesign` also ends normally for an overtaken change, so this is asked again before a
    // save is requested and success reported.
    if (!isWanted()) return false;
    dispatch(requestSaveToBackend());
    // The basket follows when the customer leaves the editor, if not now.
    if (posterBindingProductId) dispatch(syncPosterBindingToCart());
    return true;
  };
