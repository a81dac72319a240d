import { createAction, type UnknownAction } from '@reduxjs/toolkit';
import type { BabyData, BabySide } from '../design/birthPoster/BabyData';
import type { PageLayout } from '../design/structure/record/DesignStructure';
import { ProductType } from '../products/ProductType';
import { mergeChanged } from './mergeChanged';

export enum EditorMode {
  DEFAULT = 'DEFAULT',
  TEXT_TYPING = 'TEXT_TYPING',
  TEXT_STYLING = 'TEXT_STYLING',
  CROP = 'CROP',
  /** Pages are being chosen for deletion. */
  DELETE = 'DELETE',
}

export enum BottomTrayItemKey {
  PHOTOS = 'editor.photos',
  TEXT = 'editor.text_styling',
  CARD_TEXT_FIELDS = 'editor.card_text_fields',
  LAYOUTS = 'editor.layouts',
  PAGE_LAYOUTS = 'editor.page_layouts',
  BACKGROUNDS = 'editor.backgrounds',
  MUG_FORMAT = 'editor.mug_format',
  SIZE = 'editor.size',
  THICKNESS = 'editor.thickness',
  FOIL = 'editor.foil',
  TRIM = 'editor.trim',
  FAMILY_MEMBERS = 'editor.family_members',
  CALENDAR_EVENTS = 'editor.calendar_events',
  DELETE = 'editor.delete',
  COLOR = 'editor.color',
  FORMAT = 'editor.format',
  BIRTH_POSTER_TEXT_FIELDS = 'editor.birth_poster_text_fields',
  BIRTH_POSTER_DATA = 'editor.birth_poster_data',
  BIRTH_POSTER_COLORS = 'editor.birth_poster_colors',
  BIRTH_POSTER_ORIENTATION = 'editor.birth_poster_orientation',
  BIRTH_POSTER_ILLUSTATIONS = 'editor.birth_poster_illustrations',
  CHOOSE_DESIGN = 'editor.choose_design',
  FRAME = 'editor.frame',
  APPAREL_SIZE = 'editor.apparel_size',
  APPAREL_COLOR = 'editor.apparel_color',
  SPREAD_LAYOUT = 'editor.spread_layout',
  ABSTRACT_PRODUCT_FORMAT = 'editor.abstract_product_format',
  FINISH_TYPE = 'editor.finish_type',
}

/** What would happen to a dragged photo if it were dropped now. */
export enum DragBadge {
  None = 'none',
  Add = 'add',
  Swap = 'swap',
  Remove = 'remove',
}

export const DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX = -1;

/** What a dragged photo carries from the tray or a page to where it is dropped. */
export class PhotoExchangeEvent {
  constructor(
    /** Where a page's photo came from. */
    readonly frameIndex: number,
    readonly uri: string,
    readonly type: 'PagePhoto' | 'TrayPhoto',
    /** Where a photo of the tray was dropped. */
    readonly x = 0,
    readonly y = 0,
  ) {}
}

export interface LabelState {
  type: 'labelState';
  selectedPages: number[];
}

export interface BirthPosterState {
  type: 'birthPosterState';
  numberOfBabies: number;
  /** Of the babies, the one whose data are being edited. */
  selectedBaby: number;
  babyData: BabyData[];
  /** For each baby, where it looks. */
  orientations: BabySide[];
  is24hFormat: boolean;
}

/** Of the products that need more than the others. */
export type SpecializedState = LabelState | BirthPosterState | { type?: undefined };

/** What the editor screen shows of the design, and what is being done to it. */
export interface EditorState {
  currentPageIndex: number;
  productType: ProductType;
  specializedState: SpecializedState;
  currentDragBadge: DragBadge;
  hideUsedPhotos: boolean;
  /** Of the image frames, the one that a dragged photo would fall into; -1 for none. */
  highlightedPhotoFrameIndex: number;
  /** The image frame being cropped; -1 for none. */
  imageFrameIndex: number;
  mode: EditorMode;
  /** Offered for the current page. */
  layouts: PageLayout[];
  /** The same in the size of icons. */
  layoutIcons: PageLayout[];
  /** Sample texts and empty frames are marked too. */
  showPostponedIssues: boolean;
  /** The text frame being typed into or styled; -1 for none. */
  textFrameIndex: number;
  /** The text frame that was just added and may go again; -1 for none. */
  addedTextFrameIndex: number;
  bottomTrayItem?: BottomTrayItemKey;
}

export const defaultState: EditorState = {
  currentPageIndex: 0,
  productType: ProductType.Card,
  specializedState: {},
  currentDragBadge: DragBadge.None,
  hideUsedPhotos: false,
  highlightedPhotoFrameIndex: DEFAULT_HIGHLIGHTED_PHOTO_FRAME_INDEX,
  imageFrameIndex: -1,
  mode: EditorMode.DEFAULT,
  layouts: [],
  layoutIcons: [],
  showPostponedIssues: false,
  textFrameIndex: -1,
  addedTextFrameIndex: -1,
  bottomTrayItem: BottomTrayItemKey.PHOTOS,
};

export const actionTypes = {
  setEditedDesignType: 'editor/SET_EDITED_DESIGN_TYPE',
  setCurrentPageIndex: 'editor/SET_CURRENT_PAGE_INDEX',
  setCurrentDragBadge: 'editor/SET_CURRENT_DRAG_BADGE',
  setHideUsedPhotos: 'editor/SET_HIDE_USED_PHOTOS',
  resetMode: 'editor/RESET_MODE',
  setHighlightedPhotoFrameIndex: 'editor/SET_HIGHLIGHTED_PHOTO_FRAME_INDEX',
  setLayouts: 'editor/SET_LAYOUTS',
  setLayoutIcons: 'editor/SET_LAYOUT_ICONS',
  setPartialState: 'editor/SET_PARTIAL_STATE',
  setShowPostponedIssues: 'editor/SET_SHOW_POSTPONED_ISSUES',
  textFramePressed: 'editor/TEXT_FRAME_PRESSED',
  textEditButtonPressed: 'editor/TEXT_EDIT_BUTTON_PRESSED',
  applyTextTypingChangesButtonPressed: 'editor/APPLY_TEXT_TYPING_CHANGES_BUTTON_PRESSED',
  setEditedTextFrameIndex: 'editor/SET_EDITED_TEXT_FRAME_INDEX',
  setSpecializedState: 'editor/SET_SPECIALIZED_STATE',
  setBottomTrayItem: 'editor/SET_BOTTOM_TRAY_ITEM',
  resetState: 'editor/RESET',
} as const;

export const setEditedDesignType = createAction<ProductType>(actionTypes.setEditedDesignType);
export const setCurrentPageIndex = createAction<number>(actionTypes.setCurrentPageIndex);
export const setCurrentDragBadge = createAction<DragBadge>(actionTypes.setCurrentDragBadge);
export const setHideUsedPhotos = createAction<boolean>(actionTypes.setHideUsedPhotos);
export const resetMode = createAction(actionTypes.resetMode);
export const setHighlightedPhotoFrameIndex = createAction<number>(
  actionTypes.setHighlightedPhotoFrameIndex,
);
export const setLayouts = createAction<PageLayout[]>(actionTypes.setLayouts);
export const setLayoutIcons = createAction<PageLayout[]>(actionTypes.setLayoutIcons);
export const setPartialState = createAction<Partial<EditorState>>(actionTypes.setPartialState);
export const setShowPostponedIssues = createAction<boolean>(actionTypes.setShowPostponedIssues);
export const textFramePressed = createAction<number>(actionTypes.textFramePressed);
export const textEditButtonPressed = createAction<number>(actionTypes.textEditButtonPressed);
export const applyTextTypingChangesButtonPressed = createAction(
  actionTypes.applyTextTypingChangesButtonPressed,
);
export const setEditedTextFrameIndex = createAction<number>(actionTypes.setEditedTextFrameIndex);
export const setSpecializedState = createAction<Partial<LabelState> | Partial<BirthPosterState>>(
  actionTypes.setSpecializedState,
);
export const setBottomTrayItem = createAction<BottomTrayItemKey | undefined>(
  actionTypes.setBottomTrayItem,
);
export const resetEditorState = createAction(actionTypes.resetState);

/** Actions that set one field to their payload. */
const FIELDS: Record<string, keyof EditorState | undefined> = {
  [actionTypes.setEditedDesignType]: 'productType',
  [actionTypes.setCurrentPageIndex]: 'currentPageIndex',
  [actionTypes.setCurrentDragBadge]: 'currentDragBadge',
  [actionTypes.setHideUsedPhotos]: 'hideUsedPhotos',
  [actionTypes.setHighlightedPhotoFrameIndex]: 'highlightedPhotoFrameIndex',
  [actionTypes.setLayouts]: 'layouts',
  [actionTypes.setLayoutIcons]: 'layoutIcons',
  [actionTypes.setShowPostponedIssues]: 'showPostponedIssues',
  [actionTypes.setEditedTextFrameIndex]: 'textFrameIndex',
  [actionTypes.setBottomTrayItem]: 'bottomTrayItem',
};

const TYPED_AT_FIRST_TAP: readonly ProductType[] = [ProductType.Canva, ProductType.Mug];

function pressTextFrame(state: EditorState, textFrameIndex: number) {
  const isSecondTap =
    state.mode === EditorMode.TEXT_STYLING && state.textFrameIndex === textFrameIndex;
  const isTyped = isSecondTap || TYPED_AT_FIRST_TAP.includes(state.productType);
  return { textFrameIndex, mode: isTyped ? EditorMode.TEXT_TYPING : EditorMode.TEXT_STYLING };
}

function changedFields(state: EditorState, action: UnknownAction): Partial<EditorState> {
  const bottomTrayItem = BottomTrayItemKey.TEXT;
  const field = FIELDS[action.type];
  if (field) return { [field]: action.payload };
  if (setPartialState.match(action)) return action.payload;
  if (setSpecializedState.match(action)) {
    const specializedState = { ...state.specializedState, ...action.payload } as SpecializedState;
    return { specializedState };
  }
  if (textFramePressed.match(action)) {
    return { ...pressTextFrame(state, action.payload), bottomTrayItem };
  }
  if (textEditButtonPressed.match(action)) {
    return { textFrameIndex: action.payload, mode: EditorMode.TEXT_TYPING, bottomTrayItem };
  }
  if (applyTextTypingChangesButtonPressed.match(action)) {
    return { mode: EditorMode.TEXT_STYLING, bottomTrayItem, addedTextFrameIndex: -1 };
  }
  if (resetMode.match(action)) {
    const { imageFrameIndex, textFrameIndex, mode } = defaultState;
    return { imageFrameIndex, textFrameIndex, mode, bottomTrayItem: BottomTrayItemKey.PHOTOS };
  }
  return {};
}

/** A drag sends the same values many times a second, so equal ones leave the state as it is. */
export function editorReducer(state = defaultState, action: UnknownAction): EditorState {
  if (resetEditorState.match(action)) return defaultState;
  return mergeChanged(state, changedFields(state, action));
}
