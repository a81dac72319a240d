import { StackActions } from '@react-navigation/native';
import { defaultState } from '../design/structure/record/defaultState';
import { getTabStacks, NavigationService, type StackRoute } from '../navigation/NavigationService';
import type { EditorParams } from '../navigation/RouteParams';
import { resetCurrentTabNavigation } from '../navigation/resets';
import { usesDesign } from '../navigation/routeTable';
import { rememberLoad, setLastLoadUUID } from '../services/design/loading/latestLoad';
import { loadCalendarOffers } from '../services/design/loading/loadCalendarOffers';
import { getLeftWork, type Work } from '../services/design/opening/openWork';
import { designOfDraft } from '../services/design/saving/drafts';
import type { PickerParams } from '../services/photoSelection/PickerParams';
import { setProductUid } from '../state/appLanding';
import type { CartItem } from '../state/cart';
import * as designStructure from '../state/designStructure';
import * as editor from '../state/editor';
import { restoreSlices } from '../state/rootReducer';
import type { AppThunk } from '../state/types';

/** The work on each screen that the customer left, by the screen's key. */
const works = new Map<string, Work>();
let shown: StackRoute | undefined;

/** Loads what the editors show beside the design, and returns to the page that was open. */
const setUpEditor =
  ({ state, book }: Work): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const isWanted = rememberLoad();
    const { loadDesign } = await import('../screens/editor/loading/loadDesign');
    const { addTitleForCover } = await import('../services/photobook/addTitleForCover');
    if (!isWanted()) return;
    const { productType, currentPageIndex } = state.editor;
    dispatch(loadDesign({ editedDesignType: productType })).catch(() => {});
    dispatch(loadCalendarOffers()).catch(() => {});
    if (getState().designStructure.pages[currentPageIndex]) {
      dispatch(editor.setCurrentPageIndex(currentPageIndex));
    }
    // Written while the book was still being made.
    const title = !state.designStructure.draftId && book.coverTitle;
    if (title) dispatch(addTitleForCover(title));
  };

/**
 * The store holds one open design, but each tab keeps its own screens. Call this whenever another screen is
 * shown: if the customer returns to one whose design was replaced meanwhile, that design is opened again.
 */
export const keepOpenDesign =
  (next: StackRoute): AppThunk =>
  (dispatch, getState) => {
    const now = getState();
    const keys = getTabStacks().flatMap(({ stack }) => stack.routes.map(({ key }) => key));
    for (const key of works.keys()) if (!keys.includes(key)) works.delete(key);
    if (shown) works.set(shown.key, getLeftWork(shown.key, now));
    shown = next;
    const work = works.get(next.key);
    const { key, name } = next;
    const { abstractProduct, internalUid } = work?.state.appLanding ?? {};
    if (name === 'ProductDetails' && internalUid) {
      // The page puts its product back, but a design may have chosen another variant of it.
      if (abstractProduct === now.appLanding?.abstractProduct) dispatch(setProductUid(internalUid));
    }
    const params = (next.params ?? {}) as EditorParams &
      Partial<PickerParams> & { item?: CartItem };
    // The paper of an item in the basket is changed without its design.
    if (!work || !usesDesign(name) || params.item) return;

    const isNew = params.purpose === 'newBook' || params.purpose === 'newDesign';
    const isPicker = isNew && name.startsWith('Select') && name !== 'SelectBookTitle';
    const { state } = work;
    const { selectedFormat } = state.paperFormats;
    const isMadeBook = params.purpose === 'newBook' && !isPicker;
    const draftId = state.designStructure.draftId ?? (isMadeBook ? work.book.draftId : null);
    if (work.isLatest() && (!draftId || draftId === now.designStructure.draftId)) return;

    const design = designOfDraft(now.draft[draftId ?? '']);
    if (!design && !draftId && (params.customerDesignId || params.publicDesignId)) {
      // The customer left before it was loaded.
      NavigationService.dispatch({ ...StackActions.replace(name, next.params), source: key });
      return;
    }
    if (!design && !isPicker && (draftId || !(isNew || state.designStructure.productTypeId))) {
      // It was ordered or deleted.
      resetCurrentTabNavigation(NavigationService.dispatch);
      return;
    }
    setLastLoadUUID();
    dispatch(designStructure.resetState());
    dispatch(
      restoreSlices({
        designStructure: design ?? {
          ...defaultState,
          productTypeId: selectedFormat?.productTypeId,
        },
        editor: { ...editor.defaultState, productType: state.editor.productType },
        photobookEditor: state.photobookEditor,
        storagePhotoSelection: state.storagePhotoSelection,
        bookPhotoSelection: state.bookPhotoSelection,
        paperFormats: { ...now.paperFormats, selectedFormat },
        global: { ...now.global, isProductCreate: state.global.isProductCreate },
      }),
    );
    if (design) dispatch(setUpEditor(work)).catch(() => {});
    else if (params.purpose === 'newDesign') work.loadTemplate();
  };
