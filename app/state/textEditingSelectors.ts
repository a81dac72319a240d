import { ProductType } from '../products/ProductType';
import { currentPageSelector, editedProductTypeSelector } from './editorSelectors';
import type { RootState } from './types';

export const textFrameCountSelector = (state: RootState) =>
  currentPageSelector(state)?.frameTextMap?.length ?? 0;

/** A text that was just added goes again when its typing is cancelled. */
export const isAddingTextBoxSelector = (state: RootState) =>
  state.editor.addedTextFrameIndex !== -1;

/** A birth poster's texts and picture are made from the baby's data. */
export const areTextFramesEditableSelector = (state: RootState) =>
  editedProductTypeSelector(state) !== ProductType.BirthPoster;
export const areImageFramesEditableSelector = areTextFramesEditableSelector;

export const shouldShowFoldedAreaSelector = (state: RootState) =>
  editedProductTypeSelector(state) === ProductType.Canva;

const WITHOUT_SHADOW: readonly ProductType[] = [ProductType.Canva, ProductType.Apparel];

export const pageShadowModeSelector = (state: RootState) =>
  WITHOUT_SHADOW.includes(editedProductTypeSelector(state)) ? undefined : 'cardEditor';
