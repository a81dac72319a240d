import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import isEqual from 'fast-deep-equal';
import {
  createBackgroundFromGalleryImage,
  type GalleryImage,
} from '../design/formats/shortKey/createBackgroundFromGalleryImage';
import { exchangePages } from '../design/structure/pages/exchangePages';
import { isDateElement } from '../design/structure/pages/pageUpdates';
import { updateDesignFrameText } from '../design/structure/pages/updateFrameText';
import type {
  DesignStructure,
  PageRecord,
  TextFrameSettings,
} from '../design/structure/record/DesignStructure';
import { defaultState } from '../design/structure/record/defaultState';
import { dateToUnixSeconds, updateDesignPhoto } from '../design/structure/record/images';
import type { LayoutType } from '../design/structure/record/LayoutType';
import { replaceAt, withFields } from '../design/structure/record/records';
import { lastChangeOf, nextStamp } from '../design/structure/record/saveStamps';
import { follow } from './draft';

export { defaultState };

/** All actions of the design: the watchers that save it listen to them by this table. */
export const actionTypes = {
  setData: 'designStructure/SET_DATA',
  setSagaData: 'designStructure/SET_SAGA_DATA',
  setPage: 'designStructure/SET_PAGE',
  swapPages: 'designStructure/SWAP_PAGES',
  setPhotoLayoutType: 'designStructure/SET_PHOTO_LAYOUT_TYPE',
  setPhotoTimestamp: 'designStructure/SET_PHOTO_DATE',
  setPhotoLocation: 'designStructure/SET_PHOTO_LOCATION',
  setPhotoCaption: 'designStructure/SET_PHOTO_CAPTION',
  setTextFields: 'designStructure/SET_TEXT_FIELDS',
  updateFrameTextMap: 'designStructure/UPDATE_FRAME_TEXT_MAP',
  requestSaveToBackend: 'designStructure/REQUEST_SAVE_TO_BACKEND',
  requestAddToCart: 'designStructure/REQUEST_ADD_TO_CART',
  resetState: 'designStructure/RESET_STATE',
  setCalendarPageBackground: 'designStructure/SET_CALENDAR_PAGE_BACKGROUND',
  undo: 'designStructure/UNDO',
} as const;

type Data = Partial<DesignStructure>;

/** By page index, then by text frame index. */
export type TextFields = Record<
  number,
  { fields: Record<number, { value?: string; disabled?: boolean }> }
>;

export interface AddToCartRequest {
  quantity: number;
  options?: unknown;
  beginCheckout?: boolean;
  preventNavigateToCheckout?: boolean;
  posterBindingProductId?: number | null;
  categoryId?: number | null;
}

export const setData = createAction<Data | undefined>(actionTypes.setData);
/** For what is no change of the customer's: what the shop answers, or an editor adds as it opens. */
export const setSagaData = createAction<Data | undefined>(actionTypes.setSagaData);
export const setPage = createAction(
  actionTypes.setPage,
  (pageNumber: number, pageData: PageRecord) => ({ payload: { pageNumber, pageData } }),
);
export const swapPages = createAction(
  actionTypes.swapPages,
  (pageNumberFrom: number, pageNumberTo: number) => ({ payload: { pageNumberFrom, pageNumberTo } }),
);
export const setTextFields = createAction<TextFields>(actionTypes.setTextFields);
export const updateFrameTextMap = createAction(
  actionTypes.updateFrameTextMap,
  (pageNumber: number, textFrameIndex: number, diff: Partial<TextFrameSettings>) => ({
    payload: { pageNumber, textFrameIndex, diff },
  }),
);
export const requestSaveToBackend = createAction<{ fetchCart?: boolean } | undefined>(
  actionTypes.requestSaveToBackend,
);
export const requestAddToCart = createAction(
  actionTypes.requestAddToCart,
  ({
    quantity = 1,
    ...request
  }: Partial<AddToCartRequest> = {}): { payload: AddToCartRequest } => ({
    payload: { ...request, quantity },
  }),
);
export const resetState = createAction(actionTypes.resetState);
export const undo = createAction(actionTypes.undo);

export const setPages = (pages: PageRecord[]) => setData({ pages });
/** For what follows from a change by itself: both are then undone together. */
export const adjustDesign = (data: Data) => ({ ...setData(data), isAdjustment: true });
export const adjustPages = (pages: PageRecord[]) => adjustDesign({ pages });
export const setShowDate = (showDate: boolean) => setData({ showDate });
export const setShowLocation = (showLocation: boolean) => setData({ showLocation });
export const setShowCaption = (showCaption: boolean) => setData({ showCaption });
export const setRequestedSaveToBackendAtLocal = (requestedSaveToBackendAtLocal: number) =>
  setSagaData({ requestedSaveToBackendAtLocal });
export const setTextFieldContent = (pageNumber: number, textFrameIndex: number, content: string) =>
  updateFrameTextMap(pageNumber, textFrameIndex, { content });

/** What saving writes into the design. The customer did not do it and cannot undo it. */
const BOOKKEEPING: readonly string[] = [
  'draftId',
  'customerDesignId',
  'encryptedDesignId',
  'backendSyncStatus',
  'requestedSaveToBackendAtLocal',
  'lastSavedToBackendAtLocal',
  'lastSavedToBackendAt',
  'adjusted',
] satisfies (keyof DesignStructure)[];

/**
 * The design before the last change that can be undone; nothing for one that was just opened. It
 * stands outside the state, which is copied whole into drafts.
 */
let undoSnapshot: DesignStructure | undefined;

function remember(state: DesignStructure) {
  // Without pages, there is nothing yet that the customer could want back.
  if (state.pages.length > 0) undoSnapshot = state;
}

/** What an undo would bring back. After another change it is another record. */
export const getUndoSnapshot = () => undoSnapshot;

function mergeData(state: DesignStructure, payload: Data, isSave: boolean, keepsUndo: boolean) {
  const fields = (Object.keys(payload) as (keyof Data)[]).filter((key) => key !== 'lastModified');
  const changed = fields.filter((field) => !isEqual(payload[field], state[field]));
  if (changed.length === 0) return state;
  const isChange = !isSave && !changed.every((field) => BOOKKEEPING.includes(field));
  if (isChange && !keepsUndo) remember(state);

  const merged = {
    ...state,
    ...Object.fromEntries(changed.map((field) => [field, payload[field]])),
  };
  const { lastModified } = state;
  // What a save brought is no change: of two browser tabs, the one with the later change wins.
  if (isSave && lastModified) return { ...merged, lastModified };
  // One that is opened again brings the time of its last change.
  if (!lastModified && payload.lastModified) {
    return { ...merged, lastModified: payload.lastModified };
  }
  // What the app changes by itself is sent, but is no newer than what the customer did last: a text
  // may be measured anew whenever its design opens.
  if (keepsUndo && lastModified) {
    const at = Math.max(lastModified, state.lastSavedToBackendAtLocal ?? 0) + 1;
    const after = lastChangeOf(state) ?? lastModified;
    return { ...merged, lastModified: at, adjusted: { at, after } };
  }
  return { ...merged, lastModified: nextStamp(merged) };
}

function undoLastChange(state: DesignStructure): DesignStructure {
  if (!undoSnapshot) return state;
  // What came before was another design: this one's ids are not for it.
  if (undoSnapshot.draftId && undoSnapshot.draftId !== state.draftId) return undoSnapshot;

  const isContent = ([field]: [string, unknown]) => !BOOKKEEPING.includes(field);
  const undone = {
    ...Object.fromEntries(Object.entries(undoSnapshot).filter(isContent)),
    ...Object.fromEntries(Object.entries(state).filter((entry) => !isContent(entry))),
    lastModified: state.lastModified,
  } as DesignStructure;
  return isEqual(undone, state) ? state : { ...undone, lastModified: nextStamp(state) };
}

interface CalendarPageBackground {
  pageNumber: number;
  backgroundData: GalleryImage;
}

/** Puts a picture behind a calendar page. Of the template's artwork, only the dates stay. */
function setPageBackground(
  state: DesignStructure,
  { pageNumber, backgroundData }: CalendarPageBackground,
) {
  const page = state.pages[Number(pageNumber)];
  const first = state.pages[0];
  if (!page || !first) return state;
  const background = createBackgroundFromGalleryImage(first.format, backgroundData);
  const changed = {
    ...page,
    backgroundImages: [...(page.backgroundImages ?? []).filter(isDateElement), background],
    foregroundImages: (page.foregroundImages ?? []).filter(isDateElement),
  };
  return { ...state, pages: replaceAt(state.pages, Number(pageNumber), changed) };
}

const touch = (before: DesignStructure, after: DesignStructure) =>
  after === before ? before : { ...after, lastModified: nextStamp(before) };

/** The photo actions have no creators: their few senders write them out. */
interface PhotoPayload {
  uri: string;
  layoutType?: LayoutType | null;
  crop?: unknown;
  date?: Date | null;
  location?: string | null;
  caption?: string | null;
}

// Designs are large: a plain reducer spares them the change tracking of `createReducer`.
export function designStructureReducer(
  state: DesignStructure = defaultState,
  action: UnknownAction,
): DesignStructure {
  if (setData.match(action) || setSagaData.match(action)) {
    return mergeData(
      state,
      action.payload ?? {},
      setSagaData.match(action),
      'isAdjustment' in action,
    );
  }
  if (setPage.match(action)) {
    const { pageNumber, pageData } = action.payload;
    if (isEqual(state.pages[Number(pageNumber)], pageData)) return state;
    remember(state);
    const pages =
      Number(pageNumber) < state.pages.length
        ? replaceAt(state.pages, Number(pageNumber), pageData)
        : [...state.pages, pageData];
    return touch(state, withFields(state, { pages }));
  }
  if (swapPages.match(action)) {
    const { pageNumberFrom, pageNumberTo } = action.payload;
    const pages = exchangePages(state.pages, pageNumberFrom, pageNumberTo);
    return touch(state, withFields(state, { pages }));
  }
  if (setTextFields.match(action)) {
    let design = state;
    for (const [page, { fields }] of Object.entries(action.payload ?? {})) {
      for (const [frame, { value, disabled }] of Object.entries(fields ?? {})) {
        if (!disabled) design = updateDesignFrameText(design, page, frame, { content: value });
      }
    }
    return touch(state, design);
  }
  if (updateFrameTextMap.match(action)) {
    const { pageNumber, textFrameIndex, diff } = action.payload;
    return touch(state, updateDesignFrameText(state, pageNumber, textFrameIndex, diff));
  }
  if (undo.match(action)) return undoLastChange(state);
  if (resetState.match(action)) {
    undoSnapshot = undefined;
    return defaultState;
  }

  if (follow.match(action)) {
    const draft = state.draftId ? action.payload[state.draftId] : undefined;
    // Deleted there, it is kept again only once it is changed here.
    if (draft === null) return { ...state, lastSavedToBackendAtLocal: nextStamp(state) };
    if (!draft) return state;
    const design = draft.designStructure as DesignStructure;
    // What came before is older than the other tab's work.
    if (design.lastModified !== state.lastModified) undoSnapshot = undefined;
    return design;
  }

  const photo = action.payload as PhotoPayload;
  switch (action.type) {
    case actionTypes.setPhotoLayoutType: {
      const { layoutType, crop } = photo;
      return touch(state, updateDesignPhoto(state, photo.uri, { layoutType, crop }));
    }
    case actionTypes.setPhotoTimestamp: {
      const timestamp = dateToUnixSeconds(photo.date);
      return touch(state, updateDesignPhoto(state, photo.uri, { timestamp }));
    }
    case actionTypes.setPhotoLocation: {
      const customLocation = photo.location;
      return touch(state, updateDesignPhoto(state, photo.uri, { customLocation }));
    }
    case actionTypes.setPhotoCaption: {
      const { caption } = photo;
      return touch(state, updateDesignPhoto(state, photo.uri, { caption }));
    }
    case actionTypes.setCalendarPageBackground:
      return touch(state, setPageBackground(state, action.payload as CalendarPageBackground));
    default:
      return state;
  }
}

export const designStructureStateSelector = (state: { designStructure: DesignStructure }) =>
  state.designStructure;
