import { findUploadKeysOfPhoto } from '../../design/structure/record/findUploadTask';
import { getUploadItemsFromPages } from '../../design/structure/record/getUploadItemsFromPages';
import { spiFromPhoto } from '../../design/structure/record/images';
import { indexByPhoto } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makeUploadKey } from '../../design/structure/record/uploadSize';
import type { RootState } from '../../state/types';
import { AnalyticsEvent } from '../analytics/AnalyticsEvent';
import { trackAnalyticsEvent } from '../analytics/trackAnalyticsEvent';
import { isShopAway } from '../api/isShopAway';
import { EVERYWHERE, untilThere } from '../api/untilThere';
import { attachPhoto } from './attachPhoto';
import { type UploadRequest, uploadMultiFiles } from './uploadMultiFiles';

export const UPLOAD_NORMAL_PRIORITY = 10000;

/** Gallery photos have ids above it. */
const LAST_RESERVED_ID = 1000;
/** Name of the pictures that come with a template. */
const PUBLIC_ASSET = 'PublicAsset';

const isRefused = (failure: unknown) => !isShopAway(failure);

type DesignPhoto = SourcePhoto & { customerDesignId?: number | null };

/** The design's pages, from the editor or the drafts. */
const findPages = (customerDesignId: number, { designStructure, draft }: RootState) =>
  [designStructure, ...Object.values(draft).map((each) => each?.designStructure)].find(
    (design) => design?.customerDesignId === customerDesignId,
  )?.pages;

/**
 * Brings a design's photos into its gallery. Those that the shop has are attached, the others uploaded: as
 * the pages need them, or in full if no page shows them.
 */
export async function uploadDesignPhotos(
  photos: DesignPhoto[],
  customerDesignId: number | null | undefined,
  state: RootState,
) {
  if (!customerDesignId) {
    trackAnalyticsEvent(AnalyticsEvent.JS_ERROR, {
      message: '!!!!!! DO NOT START UPLOAD WITHOUT customerDesignId !!!!! ',
    });
    return;
  }
  const tasks = state.backgroundUpload.tasks ?? {};
  const ids = new Set<number | string>();
  for (const { pid, name, customerDesignId: ownerId } of photos) {
    const isOthers = Number(pid) > LAST_RESERVED_ID && ownerId !== customerDesignId;
    if (pid && isOthers && name !== PUBLIC_ASSET) ids.add(pid);
  }
  // A photo has a task for each of its sizes, some of them from before the design was saved.
  const getTasks = (photo: DesignPhoto) =>
    findUploadKeysOfPhoto(tasks, photo).map((key) => tasks[key]);
  for (const task of photos.flatMap(getTasks)) {
    if (task?.result?.id) ids.add(task.result.id);
  }
  if (ids.size > 0) {
    const attach = () => attachPhoto([...ids], customerDesignId);
    // Without them the design would be printed with empty places.
    untilThere(() => attach().then(() => true, isRefused), EVERYWHERE);
  }

  const isSent = (photo: DesignPhoto) =>
    getTasks(photo).some((task) => task?.customerDesignId === customerDesignId);
  const missing = photos.filter((photo) => !photo.isUploaded && !photo.pid && !isSent(photo));
  const pages = findPages(customerDesignId, state);
  const shown = Object.values(getUploadItemsFromPages(pages, customerDesignId, true));
  const findShown = indexByPhoto(shown.map((item) => [item, item]));
  const hidden = missing.filter((photo) => findShown(photo).length === 0);
  const items = hidden.map((photo, index) => {
    // As the pages name it, which find it in the gallery by that.
    const source = spiFromPhoto(photo);
    return {
      ...photo,
      ...photo.image,
      customerDesignId,
      pictureId: photo.pictureId ?? photo.image?.uri,
      sourcePictureId: source,
      spi: source,
      priority: UPLOAD_NORMAL_PRIORITY + index,
    };
  });
  const isAttached = ({ uri, width, height, albumId }: Omit<UploadRequest, 'priority'>) =>
    !!tasks[makeUploadKey(uri ?? '', width, height, albumId)]?.result?.id;
  await uploadMultiFiles(missing.flatMap(findShown).filter((item) => !isAttached(item)));
  await uploadMultiFiles(
    items.filter((item) => !isAttached(item)),
    true,
  );
}
