/*
 * Leads the customer to an editor or to the photo album, and prepares the state that the next
 * screen relies on. For an existing design it navigates directly or by way of the album. A photo
 * book is set up as the open design before its photos are picked, while a template loads in the
 * background during the picking. In that case the outcome is reported through the function that
 * expectTemplate returns, and a failure offers another attempt. State is cleared before
 * navigation, so that nothing chosen for the last design is carried over.
 */
import { tr } from '../../../localisation/tr';
import { backAction } from '../../../navigation/actions';
import { getStackRoutes, NavigationService } from '../../../navigation/NavigationService';
import type { EditorParams } from '../../../navigation/RouteParams';
import { BMAlert } from '../../../platform/alert';
import {
  isSpreadDesignTypeId,
  productTypeFromTypeId,
} from '../../../products/productTypePredicates';
import * as designStructure from '../../../state/designStructure';
import { setProductCreateMode } from '../../../state/global';
import { selectPaperFormat } from '../../../state/paperFormats';
import * as storagePhotoSelection from '../../../state/storagePhotoSelection';
import {
  actionPhotoReset,
  resetLastUsedPhotoSelection,
} from '../../../state/storagePhotoSelection';
import type { AppThunk } from '../../../state/types';
import { AnalyticsEvent } from '../../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../../analytics/trackAnalyticsEvent';
import { describeFailure } from '../../api/describeFailure';
import type { PhotoEditor, PickerParams } from '../../photoSelection/PickerParams';
import { rememberLoad, setLastLoadUUID } from '../loading/latestLoad';
import { type DesignStructureOptions, loadPublicDesign } from '../loading/loadPublicDesign';
import { expectTemplate } from '../loading/templateArrival';

type EditorName = Exclude<PhotoEditor, 'PhotobookEditor'>;

/** Opens an editor; with `addMorePhotosMode` the customer chooses photos for it first. */
export const openPhotoSelection =
  (
    route: EditorName,
    params?: EditorParams & Pick<PickerParams, 'returnRoute'>,
    addMorePhotosMode = false,
    goesBackFirst = false,
  ): AppThunk =>
  (dispatch) => {
    dispatch(addMorePhotosMode ? actionPhotoReset() : resetLastUsedPhotoSelection());
    if (goesBackFirst) NavigationService.goBack();
    if (addMorePhotosMode) {
      // The params are spread last here, so a returnRoute or shouldResetNavigation among them
      // replaces the values above. In the direct way below it is the reverse: the fixed false
      // wins.
      NavigationService.navigate('SelectPhotoAlbum', {
        purpose: 'designPhotos',
        returnRoute: route,
        shouldResetNavigation: true,
        ...params,
      });
    } else {
      NavigationService.navigate(route, { ...params, shouldResetNavigation: false });
    }
  };

/** Lets the customer choose photos for a design that does not exist yet. */
export const navigateToSelectPhotos =
  (
    shouldBeginCheckout: boolean | undefined,
    additionalDesignStructureOptions: DesignStructureOptions = {},
    params: PickerParams,
    startsFromMyPhotos = false,
  ): AppThunk =>
  () => {
    // A shouldResetNavigation in params takes precedence over startsFromMyPhotos.
    NavigationService.navigate('SelectPhotoAlbum', {
      shouldBeginCheckout,
      additionalDesignStructureOptions,
      shouldResetNavigation: startsFromMyPhotos,
      ...params,
    });
  };

export const clearSelectedPhotos = (): AppThunk => (dispatch) => {
  dispatch(storagePhotoSelection.setPhotos([]));
};

interface PhotobookFormat {
  productTypeId: number;
  /**
   * Null or undefined when no particular format was chosen; it is handed to selectPaperFormat as
   * it is.
   */
  paperFormatId?: number | null;
}

/** A new, empty book is the open design. Gives what the pickers are told of it. */
export const beginPhotobook =
  ({ productTypeId, paperFormatId }: PhotobookFormat): AppThunk<PickerParams> =>
  (dispatch) => {
    setLastLoadUUID(); // or a template that is still on its way would become the book
    // Has to come before setData, or the product type of the new book would be wiped again.
    dispatch(designStructure.resetState());
    dispatch(selectPaperFormat({ productTypeId, paperFormatId: paperFormatId as number }));
    dispatch(designStructure.setData({ productTypeId }));
    dispatch(setProductCreateMode());
    dispatch(clearSelectedPhotos());
    return {
      purpose: 'newBook',
      isSpread: isSpreadDesignTypeId(productTypeId),
      editedDesignType: productTypeFromTypeId(productTypeId),
    };
  };

interface PhotobookStart extends PhotobookFormat {
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: DesignStructureOptions;
  startsFromMyPhotos?: boolean;
}

/** Begins a photo book, which is made from the photos that the customer chooses. */
export const goToFlipbookCreator =
  ({
    shouldBeginCheckout,
    additionalDesignStructureOptions,
    startsFromMyPhotos,
    ...format
  }: PhotobookStart): AppThunk =>
  (dispatch) => {
    // Must run before the navigation: it clears the photos chosen earlier, and its result tells
    // the album that a book is being made.
    const params = dispatch(beginPhotobook(format));
    trackAnalyticsEvent(AnalyticsEvent.PRODUCT_PHOTO_BOOK);
    dispatch(
      navigateToSelectPhotos(
        shouldBeginCheckout,
        additionalDesignStructureOptions,
        params,
        startsFromMyPhotos,
      ),
    );
  };

interface PublicDesignStart {
  publicDesignId: string;
  categoryId?: number;
  quantity?: number;
  spotFinishId?: number | string | null;
  trimId?: number | string | null;
  shouldBeginCheckout?: boolean;
  additionalDesignStructureOptions?: DesignStructureOptions;
}

/** Opens a template; while it loads, the customer chooses photos for it. */
export const startPublicDesignWithPhotoSelection =
  ({
    publicDesignId: encPublicDesignId,
    categoryId,
    quantity,
    spotFinishId,
    trimId,
    shouldBeginCheckout,
    additionalDesignStructureOptions: options,
  }: PublicDesignStart): AppThunk =>
  (dispatch) => {
    // Read before the album opens, as afterwards the top of the stack would be another screen.
    // Cancelling passes this name to backAction.
    const start = getStackRoutes().at(-1)?.name;
    let settle: ReturnType<typeof expectTemplate>;
    // Registers the expectation and then loads. It hands itself over, so a whole new round can be
    // started later, with a settle of its own.
    const begin = () => {
      settle = expectTemplate(begin);
      load();
    };
    // One attempt. The button that tries again calls this and not begin, so the same expectation
    // stays open until an attempt succeeds or the customer cancels.
    const load = () => {
      const loading = dispatch(
        loadPublicDesign({
          encPublicDesignId,
          categoryId,
          quantity,
          spotFinishId,
          trimId,
          additionalDesignStructureOptions: options,
        }),
      );
      // Each attempt takes its own mark, so a retry is judged by whether a design was opened after
      // it and not after the first try.
      const isWanted = rememberLoad();
      const arrived = () => settle(isWanted());
      loading.then(arrived, (failure: unknown) => {
        // Another design has been opened since, so the failure ends the expectation without an
        // alert.
        if (!isWanted()) return settle(false);
        const leave = () => {
          settle(false);
          NavigationService.dispatch(backAction(start));
        };
        // The alert can't be dismissed otherwise, since closing it without a button would leave
        // the expectation unsettled.
        BMAlert(
          describeFailure(failure),
          null,
          [
            { text: tr('common.cancel'), style: 'cancel', onPress: leave },
            { text: tr('common.try_again'), onPress: load },
          ],
          { cancelable: false },
        );
      });
    };
    // Loading starts before the album is shown, which lets the two overlap. The reset of the photo
    // selection that follows must still precede the navigation.
    begin();
    dispatch(storagePhotoSelection.setData({ ...storagePhotoSelection.defaultState }));
    dispatch(navigateToSelectPhotos(shouldBeginCheckout, options, { purpose: 'newDesign' }));
  };
