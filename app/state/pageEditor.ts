/*
 * Turns edit actions into new page records, kept in one of two collections: the lasting one or a
 * temporary one. An edit names its page by number; the reducer looks that page up, has a helper
 * make the changed page and puts it back into the same collection. A page that isn't there can't
 * be edited, so `setPageData` has to bring it in first. Temporary work begins by taking over the
 * lasting pages and counts only once it is applied.
 */
import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import { updatePageFrameImage, updatePageLayoutFrame } from '../design/structure/pages/pageUpdates';
import { removeEmojis } from '../design/structure/pages/removeEmojis';
import { fitTextFrameToContent } from '../design/structure/pages/textFrames';
import { trimTextContent } from '../design/structure/pages/trimTextContent';
import { updatePageFrameText } from '../design/structure/pages/updateFrameText';
import type {
  ImagePlacement,
  LayoutFrame,
  PageRecord,
  TextFrameSettings,
} from '../design/structure/record/DesignStructure';
import { withFields } from '../design/structure/record/records';

/** By their place in the design. */
type Pages = Record<number, PageRecord>;

/** Pages that are worked on apart from the design, until they are written back. */
export interface PageEditorState {
  pageData: Pages;
  /** For changes that may be thrown away. */
  tmpPageData: Pages;
  activePageNumber?: number;
  mode?: string;
}

export const defaultState: PageEditorState = {
  pageData: {},
  tmpPageData: {},
  activePageNumber: undefined,
  mode: undefined,
};

interface OnPage {
  pageNumber: number;
}
interface InText extends OnPage {
  textFrameIndex: number;
}
/**
 * The place of a text frame plus one of its settings: `TextField<'fontSize'>` has `pageNumber`,
 * `textFrameIndex` and `fontSize`.
 */
type TextField<Name extends keyof TextFrameSettings> = InText & Pick<TextFrameSettings, Name>;

const setMode = createAction<string>('pageEditor.SET_MODE');
export const setActivePageNumber = createAction<number>('pageEditor/SET_ACTIVE_PAGE_NUMBER');
export const setPageData = createAction<OnPage & { pageData: PageRecord; isTemporary?: boolean }>(
  'pageEditor/SET_PAGE_DATA',
);
const setIsTextShownOnSpine = createAction<OnPage & { isTextShownOnSpine: boolean }>(
  'pageEditor/SET_IS_TEXT_SHOWN_ON_SPINE',
);
const setFrameDimensions = createAction<
  OnPage & { frameIndex: number; dimensions: Partial<LayoutFrame> }
>('pageEditor/SET_FRAME_DIMENSIONS');
export const setFrameTextContent = createAction(
  'pageEditor/SET_FRAME_TEXT_CONTENT',
  (pageNumber: number, textFrameIndex: number, content: string, isTemporary = false) => ({
    payload: { pageNumber, textFrameIndex, content, isTemporary },
  }),
);
const setFrameTextFontFamily = createAction<TextField<'fontFamily'>>(
  'pageEditor/SET_FRAME_TEXT_FONT_FAMILY',
);
const setFrameTextFontSize = createAction<TextField<'fontSize'>>(
  'pageEditor/SET_FRAME_TEXT_FONT_SIZE',
);
const setFrameTextColor = createAction<TextField<'color'>>('pageEditor/SET_FRAME_TEXT_COLOR');
const setFrameTextLineHeight = createAction<TextField<'lineHeight'>>(
  'pageEditor/SET_FRAME_TEXT_LINE_HEIGHT',
);
const setFrameTextHorizontalAlignment = createAction<TextField<'horizontalAlignment'>>(
  'pageEditor/SET_FRAME_TEXT_HORIZONTAL_ALIGNMENT',
);
const updateFrameTextDimensions = createAction<
  InText & { layout: { width: number; height: number }; scale: number }
>('pageEditor/UPDATE_FRAME_TEXT_DIMENSIONS');
const setFrameImagePosition = createAction<
  OnPage & { imageFrameIndex: number; position: ImagePlacement['position'] }
>('pageEditor/SET_FRAME_IMAGE_CONTENT_SIZE_AND_POSITION');
const initTemporaryPages = createAction('pageEditor/INIT_TEMPORARY_PAGE_DATA_COLLECTION');
const applyTemporaryPages = createAction('pageEditor/APPLY_TEMPORARY_PAGE_DATA_COLLECTION');
export const actionPageEditorReset = createAction('pageEditor/RESET');

/**
 * Without a flag it is the lasting collection.
 */
const collectionOf = (isTemporary?: boolean) => (isTemporary ? 'tmpPageData' : 'pageData');

/**
 * The loose comparison with null also catches undefined, but lets page 0 through, which a plain
 * truth test would refuse.
 */
export const getEditedPage = (
  state: PageEditorState,
  pageNumber?: number | null,
  isTemporary = false,
): PageRecord | undefined =>
  pageNumber == null ? undefined : state[collectionOf(isTemporary)][pageNumber];

/**
 * Puts the page in whether or not its number is there already, unlike the edits in the reducer,
 * which need an existing page. Without a number the very same state comes back.
 */
export function setEditedPage(
  state: PageEditorState,
  pageNumber: number | null | undefined,
  page: PageRecord,
  isTemporary = false,
): PageEditorState {
  if (pageNumber == null) return state;
  const collection = collectionOf(isTemporary);
  return withFields(state, {
    [collection]: withFields(state[collection], { [pageNumber]: page }),
  });
}

export function pageEditorReducer(state = defaultState, action: UnknownAction): PageEditorState {
  // Reads and writes with the same flag, so a temporary page never ends up among the lasting ones.
  // By their payload types only `setPageData` and `setFrameTextContent` carry the flag; the other
  // edits work on `pageData`. When the page is missing, `getChanged` isn't called and the state
  // stays the same object.
  const change = (
    { pageNumber, isTemporary }: OnPage & { isTemporary?: boolean },
    getChanged: (page: PageRecord) => PageRecord,
  ) => {
    const page = getEditedPage(state, pageNumber, isTemporary);
    return page ? setEditedPage(state, pageNumber, getChanged(page), isTemporary) : state;
  };
  // The caller picks the settings for `diff` by name, so that `pageNumber` and the other address
  // fields of the payload don't get into the text settings.
  const changeText = (payload: InText, diff: Partial<TextFrameSettings>) =>
    change(payload, (page) => updatePageFrameText(page, payload.textFrameIndex, diff));

  if (setMode.match(action)) return withFields(state, { mode: action.payload });
  if (setActivePageNumber.match(action)) {
    return withFields(state, { activePageNumber: action.payload });
  }
  if (setPageData.match(action)) {
    const { pageNumber, pageData, isTemporary } = action.payload;
    return setEditedPage(state, pageNumber, pageData, isTemporary);
  }
  if (setIsTextShownOnSpine.match(action)) {
    // One switch for the customer, two fields on the page: title and date range are shown or
    // hidden together.
    const { isTextShownOnSpine: isShown } = action.payload;
    return change(action.payload, (page) =>
      withFields(page, { isTitleShownOnSpine: isShown, isDateRangeShownOnSpine: isShown }),
    );
  }
  if (setFrameDimensions.match(action)) {
    const { frameIndex, dimensions } = action.payload;
    return change(action.payload, (page) => updatePageLayoutFrame(page, frameIndex, dimensions));
  }
  if (setFrameTextContent.match(action)) {
    // Emojis go first, so that the trimming works on the text that remains without them.
    const content = trimTextContent(removeEmojis(action.payload.content));
    return changeText(action.payload, { content });
  }
  if (setFrameTextFontFamily.match(action)) {
    return changeText(action.payload, { fontFamily: action.payload.fontFamily });
  }
  if (setFrameTextFontSize.match(action)) {
    return changeText(action.payload, { fontSize: action.payload.fontSize });
  }
  if (setFrameTextColor.match(action)) {
    return changeText(action.payload, { color: action.payload.color });
  }
  if (setFrameTextLineHeight.match(action)) {
    return changeText(action.payload, { lineHeight: action.payload.lineHeight });
  }
  if (setFrameTextHorizontalAlignment.match(action)) {
    const { horizontalAlignment } = action.payload;
    // An empty or missing alignment is no change: the frame keeps the one it has.
    return horizontalAlignment ? changeText(action.payload, { horizontalAlignment }) : state;
  }
  if (updateFrameTextDimensions.match(action)) {
    const { textFrameIndex, layout, scale } = action.payload;
    return change(action.payload, (page) =>
      fitTextFrameToContent(page, textFrameIndex, layout, scale, true),
    );
  }
  if (setFrameImagePosition.match(action)) {
    const { imageFrameIndex, position } = action.payload;
    return change(action.payload, (page) =>
      updatePageFrameImage(page, imageFrameIndex, { position }),
    );
  }
  // Both names now stand for the same object, not for a copy. Edits must therefore replace the
  // collection and its pages; writing into them would change the lasting pages, too.
  if (initTemporaryPages.match(action)) return withFields(state, { tmpPageData: state.pageData });
  // The temporary collection isn't emptied: until the next edit both are the same object again.
  if (applyTemporaryPages.match(action)) return withFields(state, { pageData: state.tmpPageData });
  // A reset drops both collections, the active page and the mode at once. An action of another
  // slice gets the same state object back, so nothing that depends on it is computed anew.
  return actionPageEditorReset.match(action) ? defaultState : state;
}
