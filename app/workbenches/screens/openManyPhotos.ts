/*
 * Builds a single shirt page with a grid of photos and puts it into the store as a new design.
 * Frames, images and the map between them all come from the same list of indices, so frame 5 shows
 * image 5.
 */
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { getCoverFitPosition } from '../../design/structure/record/geometry';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../../design/structure/record/storageTypes';
import { KIDS_PREMIUM_T_SHIRT } from '../../products/productTypeIds';
import * as designStructure from '../../state/designStructure';
import type { AppThunk } from '../../state/types';

const FORMAT = { visible_width: 200, visible_height: 300, bleed: 0, printSafetyMargin: 1.2 };
const PHOTO = { width: 1620, height: 1080 };
const NAMES = ['cabin', 'aurora', 'blossom', 'snow-peaks'];

/** A shirt with that many photos in rows, for measurements. */
export const openManyPhotos =
  (count: number): AppThunk =>
  (dispatch) => {
    // The area is 1.5 times as high as wide, hence the divisor. For 150 photos: the root of 100
    // gives 10 columns, a step of 20 and 15 rows, which fill the height of 300 exactly.
    const columns = Math.ceil(Math.sqrt(count / 1.5));
    const step = FORMAT.visible_width / columns;
    // A tenth of each step stays free as the gap between photos.
    const size = { width: step * 0.9, height: step * 0.9 };
    const places = Array.from({ length: count }, (_, index) => index);
    const page = {
      type: 'inner',
      format: FORMAT,
      layout: {
        frames: places.map((index) => ({
          ...size,
          type: 'image',
          left: (index % columns) * step,
          top: Math.floor(index / columns) * step,
          zIndex: index,
        })),
      },
      images: places.map((index) => ({
        ...PHOTO,
        // So that nothing is on its way to the shop meanwhile.
        storageType: STORAGE_TYPE_BRIGHTMOOR_GALLERY,
        pid: index + 1,
        uri: `/s/photos/${NAMES[index % NAMES.length]}.jpg?w=120`,
      })),
      frameImageMap: places.map((imageIdx) => ({
        imageIdx,
        position: getCoverFitPosition(PHOTO, size),
      })),
      frameTextMap: [],
      backgroundColor: '#ffffff',
      uuid: '',
    } as PageRecord;
    // Starts from the default state and not from the open design, under a draft id taken from the
    // clock.
    dispatch(
      designStructure.setData({
        ...designStructure.defaultState,
        pages: [page],
        productTypeId: KIDS_PREMIUM_T_SHIRT,
        draftId: `draft-${Date.now()}`,
      }),
    );
  };
