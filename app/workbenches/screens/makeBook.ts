/*
 * Fills the photo selection with sample photos and has a photo book made of them in the store. The
 * thunk first sets the photos, then awaits the generated book, and lays its pages out anew when
 * another number of photos per page is wanted. The paper format is read from the state, so it has
 * to be chosen beforehand.
 */
import { generatePhotobookLayouts } from '../../design/layouts/generatePhotobookLayouts';
import { getImageFramesCount } from '../../design/structure/record/frames';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../../design/structure/record/storageTypes';
import { isLayflatTypeId } from '../../products/productTypePredicates';
import { buildPagesWithLayout } from '../../services/photobook/applyLayoutToAllPages';
import { generateAndSetFlipbook } from '../../services/photobook/generateFlipbook';
import { settings } from '../../settings';
import { setPages } from '../../state/designStructure';
import { selectedPaperFormatSelector } from '../../state/paperFormats';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import type { AppThunk } from '../../state/types';

const NAMES = ['cabin', 'aurora', 'blossom', 'snow-peaks', 'lake', 'cat', 'pier', 'dunes'];

function makePhoto(index: number): SourcePhoto {
  // The names repeat after eight, but the index keeps the addresses apart: photos 1 and 9 are both
  // 'aurora', with photo=1 and photo=9.
  const uri = `${settings.samplePhotosUrl}/${NAMES[index % NAMES.length]}.jpg?w=360&photo=${index}`;
  return {
    // So that nothing is on its way to the shop meanwhile.
    storageType: STORAGE_TYPE_BRIGHTMOOR_GALLERY,
    pid: index + 1,
    image: { uri, width: 1620, height: 1080 },
    thumbnail: { uri, width: 360, height: 240 },
    timestamp: 1_700_000_000 + 3600 * index,
  };
}

/** Makes a book of the chosen format with that many photos, for measurements. */
export const makeBook =
  (photos: number, photosPerPage = 1): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    // Has to come first, as the generator below is not handed any photos.
    dispatch(
      storagePhotoSelection.setPhotos(
        Array.from({ length: photos }, (_, index) => makePhoto(index)),
      ),
    );
    const isLayflat = isLayflatTypeId(selectedPaperFormatSelector(getState())?.productTypeId);
    await dispatch(generateAndSetFlipbook('Our year', undefined, undefined, isLayflat));
    // Read only after the await, since the state from before would still hold the previous design.
    const { designStructure: design } = getState();
    const { format } = design;
    if (photosPerPage === 1 || !format || isLayflat) return;
    const layout = generatePhotobookLayouts(format.formatObject, 'inner').find(
      (each) => getImageFramesCount(each) === photosPerPage,
    );
    // When no inner layout has exactly that many image frames, the book stays as generated.
    if (layout) dispatch(setPages(buildPagesWithLayout(design, layout)));
  };
