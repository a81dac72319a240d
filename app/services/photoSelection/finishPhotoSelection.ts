import type { NavigationAction } from '@react-navigation/native';
import type { DesignStructure } from '../../design/structure/record/DesignStructure';
import { backAction, resetNavigationAction } from '../../navigation/actions';
import {
  getPrevRouteName,
  getRootRouteName,
  getStackRoutes,
  NavigationService,
} from '../../navigation/NavigationService';
import { resetCurrentTabNavigation } from '../../navigation/resets';
import { productTypeFromTypeId } from '../../products/productTypePredicates';
import type { AppThunk } from '../../state/types';
import { AddMode } from '../photobook/AddMode';
import { startBook } from '../photobook/startBook';
import { applySelectionToBookPages, applySelectionToBookPool } from './applySelectionToBook';
import { applySelectionToDesignPhotos, fillDesignWithSelection } from './applySelectionToDesign';
import { fixInstagramPhotoSizes } from './fixInstagramPhotoSizes';
import type { PickerParams } from './PickerParams';

export interface FinishOptions {
  /** Of a new book. */
  coverTitle?: string;
  addmode?: AddMode;
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: Partial<DesignStructure>;
  params?: PickerParams;
}

export type NavigationDispatch = (action: NavigationAction) => void;

/** A new design's editor stands right above the page of its template. */
const DESIGN_PAGE = 'ViewDesignFamily';

const PICKERS = [
  'SelectPhotos',
  'SelectPhotoAlbum',
  'SelectInstagramPhotosItems',
  'SelectFacebookPhotosItems',
  'SelectGooglePhotosItems',
  'Gallery',
];

function usePhotos(options: FinishOptions): AppThunk<Promise<unknown>> {
  const { addmode, additionalDesignStructureOptions, params = {} } = options;
  const { returnRoute = '', pageIndex, photoFrameIndex } = params;
  if (!params.addMorePhotosMode) {
    return returnRoute === 'Editor'
      ? fillDesignWithSelection(additionalDesignStructureOptions)
      : startBook({
          ...options,
          isSpread: params.isSpread,
          pickers: getStackRoutes().find(({ name }) => PICKERS.includes(name))?.key,
        });
  }
  if (['ChangePhotos', 'ViewPhotobook'].includes(returnRoute)) {
    return applySelectionToBookPool(addmode, params.applyPhotoSelection);
  }
  if (['PhotobookEditor', 'PhotoPrintEditor', 'Editor'].includes(returnRoute)) {
    return applySelectionToDesignPhotos(
      pageIndex,
      photoFrameIndex,
      addmode ?? AddMode.SELECTION,
      params.shouldFillEmptyPages,
    );
  }
  return applySelectionToBookPages(false, addmode);
}

/** Puts the chosen photos where they are wanted, and leads on from the pickers. */
export const finishPhotoSelection =
  (
    options: FinishOptions = {},
    dispatchNavigation: NavigationDispatch = NavigationService.dispatch,
  ): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { shouldBeginCheckout, params = {} } = options;
    const { returnRoute, isSpread } = params;
    await dispatch(fixInstagramPhotoSizes());
    if (params.shouldResetNavigation) resetCurrentTabNavigation(dispatchNavigation);
    const isNewDesign = !params.addMorePhotosMode && returnRoute === 'Editor';
    if (isNewDesign && getStackRoutes().some(({ name }) => name === DESIGN_PAGE)) {
      NavigationService.dispatch(backAction(DESIGN_PAGE));
    }
    const editedDesignType =
      params.editedDesignType || productTypeFromTypeId(getState().designStructure.productTypeId);
    dispatch(usePhotos(options)).catch(() => {});

    if (returnRoute) {
      const action = backAction(returnRoute, {
        ...params,
        ...(shouldBeginCheckout && { shouldBeginCheckout }),
        editedDesignType,
      });
      if (action) dispatchNavigation(action);
      return;
    }
    const previous = getPrevRouteName();
    const isAfterPicker = !previous || PICKERS.includes(previous);
    if (!isAfterPicker) {
      NavigationService.dispatch(resetNavigationAction(getRootRouteName() ?? [], null, true));
    }
    NavigationService.navigate(isAfterPicker ? 'SelectBookTitle' : 'ViewPhotobook', {
      isSpread,
      shouldBeginCheckout,
      editedDesignType,
    });
  };
