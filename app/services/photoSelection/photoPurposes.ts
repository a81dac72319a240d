import { getIncludedPhotos } from '../../design/structure/record/getIncludedPhotos';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { getStackRoutes } from '../../navigation/NavigationService';
import type { RouteName } from '../../navigation/RouteParams';
import { includedPhotosSelector } from '../../state/designStructureSelectors';
import type { AppThunk, RootState } from '../../state/types';
import type { AddMode } from '../photobook/AddMode';
import { isPhotoPrintSelector } from '../photobook/bookPhotoThunks';
import { startBook } from '../photobook/startBook';
import { applySelectionToBookPages, applySelectionToBookPool } from './applySelectionToBook';
import { applySelectionToDesignPhotos, fillDesignWithSelection } from './applySelectionToDesign';
import type { PhotoPurpose, PickerParams } from './PickerParams';

interface Facts {
  /** One tap chooses, and leaves; otherwise there may be as many as the design has room for. */
  singlePhotoSelection?: boolean;
  /** Chosen already when the pickers open; without it, none. */
  getChosenPhotos?: (state: RootState) => SourcePhoto[];
  /** Whoever goes back is asked before the chosen photos are lost. */
  isCreateNewPb?: boolean;
  /** What the customer has to say before the photos are handed over. */
  question?: 'order' | 'emptyFrames';
  /** What becomes of the photos. */
  apply: (params: PickerParams, addMode?: AddMode) => AppThunk<Promise<unknown>>;
  /** Where the customer goes on; `params.returnRoute` says it for the others. */
  returnRoute?: RouteName;
  /** That screen stands right above this one. */
  above?: RouteName;
}

const putIntoDesign: Facts['apply'] = (params, addMode) =>
  applySelectionToDesignPhotos(
    params.pageIndex,
    params.photoFrameIndex,
    addMode,
    params.shouldFillEmptyPages,
  );

export const PHOTO_PURPOSES: Record<PhotoPurpose, Facts> = {
  /** A photo book is made of them. Its title comes next, unless the customer wrote it before. */
  newBook: {
    isCreateNewPb: true,
    question: 'order',
    apply: ({ additionalDesignStructureOptions, bookTitle, isSpread }, addmode) =>
      startBook({
        additionalDesignStructureOptions,
        addmode,
        coverTitle: bookTitle,
        isSpread,
        pickers: getStackRoutes().find(({ name }) => name === 'SelectPhotoAlbum')?.key,
      }),
  },
  /** They fill a template, which may still be on its way. */
  newDesign: {
    apply: ({ additionalDesignStructureOptions }) =>
      fillDesignWithSelection(additionalDesignStructureOptions),
    returnRoute: 'Editor',
    above: 'ViewDesignFamily',
  },
  /** They are those of the open design from now on. */
  designPhotos: {
    getChosenPhotos: ({ designStructure }) => designStructure.photos,
    question: 'emptyFrames',
    // Each photo gets a print of its own.
    apply: (params, addMode) => (dispatch, getState) =>
      dispatch(
        isPhotoPrintSelector(getState())
          ? applySelectionToBookPages(addMode)
          : putIntoDesign(params, addMode),
      ),
  },
  /** It fills one frame of the open design. */
  framePhoto: { singlePhotoSelection: true, apply: putIntoDesign },
  /** They join those that the customer changes in the open book, whose pages wait for "Done". */
  bookPhotos: {
    getChosenPhotos: ({ bookPhotoSelection }) => getIncludedPhotos(bookPhotoSelection.photos),
    question: 'order',
    apply: (_params, addMode) => applySelectionToBookPool(addMode),
    returnRoute: 'ChangePhotos',
  },
  /** The pages of the open book follow at once. */
  bookPages: {
    getChosenPhotos: includedPhotosSelector,
    question: 'order',
    apply: (_params, addMode) => applySelectionToBookPages(addMode),
    returnRoute: 'ViewPhotobook',
  },
};

export const isSinglePhoto = ({ purpose }: PickerParams) =>
  !!PHOTO_PURPOSES[purpose].singlePhotoSelection;

/** Whether the photos are for a photo book as a whole. */
export const isBookReturnRoute = ({ purpose }: PickerParams) =>
  PHOTO_PURPOSES[purpose].question === 'order';
