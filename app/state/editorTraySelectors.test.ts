/*
 * Checks three decisions against made-up states: which trays an open design gets, which title key
 * a canvas size gives, and which preview route a product leads to. Each state holds only the
 * fields that the selectors read, hence the cast. The type id goes into the design and the product
 * type into the editor, because the selectors consult both.
 */
import { ProductType } from '../products/ProductType';
import { shouldShowFormatsTraySelector } from './editorCapabilities';
import * as selectors from './editorTraySelectors';
import { getCanvasTitleKey } from './editorTraySelectors';
import { previewRouteNameSelector } from './previewRouteNameSelector';
import type { RootState } from './types';

/**
 * Turns a poster into one with layouts and a size of its own; compare the two poster rows below.
 */
const MADE_LIKE_CANVAS = { posterEditorFunnel: 'canvas-editor' };
/**
 * One frame is enough for a card to get its photos tray.
 */
const PHOTO_PAGE = { frameImageMap: [{}], layout: null };

/** A design of this type in the editor. */
const open = (productTypeId: number, productType: ProductType, design = {}) =>
  ({
    designStructure: { productTypeId, pages: [{ frameImageMap: [] }], ...design },
    editor: { productType, mode: 'DEFAULT', currentPageIndex: 0 },
  }) as unknown as RootState;

/**
 * The order of the keys matters: the names of the visible trays are joined in this order, and the
 * expected strings follow it.
 */
const TRAYS = {
  photos: selectors.shouldShowPhotosTrayItemSelector,
  layouts: selectors.shouldShowLayoutsTrayItemSelector,
  mugFormat: selectors.shouldShowMugFormatTrayItemSelector,
  size: selectors.shouldShowSizeTrayItemSelector,
  // If the product has variants: an old canvas has none.
  formats: shouldShowFormatsTraySelector,
  addText: selectors.shouldShowAddTextButtonSelector,
};

// The default page has no image frames, so the first card gets no photos tray.
test.each([
  ['a card without photos', open(10, ProductType.Card), 'addText'],
  ['a card with a photo', open(10, ProductType.Card, { pages: [PHOTO_PAGE] }), 'photos addText'],
  ['a plain poster', open(54, ProductType.Poster), 'photos'],
  [
    'a poster made like a canvas',
    open(54, ProductType.Poster, { extraParams: MADE_LIKE_CANVAS }),
    'photos layouts size',
  ],
  ['an old mug', open(91, ProductType.Mug), 'photos layouts mugFormat addText'],
  ['a new mug', open(127, ProductType.Mug), 'photos formats addText'],
  ['an old canvas', open(88, ProductType.Canva), 'photos layouts size formats'],
  ['a canvas of the wall art', open(130, ProductType.Canva), 'photos formats'],
  ['a canvas of the studio', open(174, ProductType.Canva), 'formats'],
  ['a birth poster', open(96, ProductType.BirthPoster), ''],
])('%s has its trays', (_name, state, trays) => {
  const shown = Object.entries(TRAYS).filter(([, isShown]) => isShown(state));
  expect(shown.map(([name]) => name).join(' ')).toBe(trays);
});

// The second row covers the exception: 750 mm is named 70, not 75.
test.each([
  [500, 700, 'txt_canvas_portrait_50x70'],
  [500, 750, 'txt_canvas_portrait_50x70'],
  [300, 200, 'txt_canvas_landscape_30x20'],
  [200, 200, 'txt_canvas_squared_20x20'],
])('a canvas of %i × %i mm is called %s', (width, height, key) => {
  expect(getCanvasTitleKey(width, height)).toBe(key);
});

// Both posters belong to one product type, so the type id decides their route.
test.each([
  [ProductType.Poster, 54, 'CardPreview'],
  [ProductType.Poster, 136, 'MugPreview'],
  [ProductType.FamilyPlanner, 85, 'CalendarPreview'],
  [ProductType.WallPaper, 177, 'MugPreview'],
  [ProductType.Notebook, 97, 'CardPreview'],
])('product %i of type %i is seen in %3$s', (type, id, route) => {
  expect(previewRouteNameSelector(open(id, type))).toBe(route);
});
