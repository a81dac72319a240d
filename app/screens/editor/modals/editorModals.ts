/*
 * Lists the editor's modals as data: for each, a condition on the store's state and a view loaded
 * by dynamic import. A view gets nothing but `isOpen`, so it reads what else it needs from the
 * store or from `useEditor`. A new modal needs an entry here and a component that takes this one
 * prop.
 */
import type { ComponentType } from 'react';
import { lazy } from '../../../common/lazy';
import { isInvalidDesignStructureSelector } from '../../../state/designOptionSelectors';
import { BottomTrayItemKey } from '../../../state/editor';
import {
  bottomTrayItemSelector,
  isEditingImageSelector,
  isEditingTextSelector,
} from '../../../state/editorSelectors';
import { errorTrayShownSelector } from '../../../state/errorTray';
import type { RootState } from '../../../state/types';

/**
 * `isShown` is given the whole state and must work as a selector, without side effects.
 */
export interface EditorModal {
  name: string;
  isShown: (state: RootState) => boolean;
  /** It asks the screen with `useEditor`. */
  view: ComponentType<{ isOpen: boolean }> & { preload?(): Promise<void> };
}

/** Of an entry of the bar that opens a modal in place of a tray. */
const whileChosen = (key: BottomTrayItemKey) => (state: RootState) =>
  bottomTrayItemSelector(state) === key;

/**
 * Entries made with `whileChosen` compare one chosen key, so they exclude each other. Cropping,
 * typing and issues follow selectors of their own.
 */
export const editorModals: readonly EditorModal[] = [
  {
    name: 'crop',
    isShown: isEditingImageSelector,
    view: lazy(() => import('./PhotoCropModal')),
  },
  {
    name: 'typing',
    isShown: isEditingTextSelector,
    view: lazy(() => import('./TextTypingModal')),
  },
  {
    name: 'textFields',
    isShown: whileChosen(BottomTrayItemKey.CARD_TEXT_FIELDS),
    view: lazy(() => import('./TextFieldsModal')),
  },
  {
    name: 'birthPosterTexts',
    // Being chosen is not enough here: an invalid design structure keeps the form closed even
    // while its entry is selected.
    isShown: (state) =>
      whileChosen(BottomTrayItemKey.BIRTH_POSTER_TEXT_FIELDS)(state) &&
      !isInvalidDesignStructureSelector(state),
    view: lazy(() => import('../trays/birthPoster/BirthPosterTextFieldsModal')),
  },
  {
    name: 'birthPosterData',
    isShown: whileChosen(BottomTrayItemKey.BIRTH_POSTER_DATA),
    view: lazy(() => import('../trays/birthPoster/BirthPosterDataForm')),
  },
  {
    name: 'calendarEvents',
    isShown: whileChosen(BottomTrayItemKey.CALENDAR_EVENTS),
    view: lazy(() => import('../trays/calendar/CalendarEventsModal')),
  },
  {
    name: 'familyMembers',
    isShown: whileChosen(BottomTrayItemKey.FAMILY_MEMBERS),
    view: lazy(() => import('../trays/calendar/FamilyMembersModal')),
  },
  {
    name: 'issues',
    isShown: errorTrayShownSelector,
    view: lazy(() => import('./EditorIssuesModal')),
  },
];
