/*
 * Runs the drag thunks against a real store and checks which photos the frames of one page show
 * afterwards. Each test opens a design of its own through `openPage`, then drops photos described
 * by events that say where they come from, the tray or a frame of the page. Reading the photo file
 * is mocked, so the tests decide when it ends. Where a test compares pages with `toBe`, it checks
 * that no new page record was written.
 */
import { updatePageFrameImage } from '../../../design/structure/pages/pageUpdates';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';
import type { SourcePhoto } from '../../../design/structure/record/SourcePhoto';
import { makeBook, makePhoto } from '../../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../../design/structure/testing/openEmptyDesign';
import { createStore } from '../../../state/createStore';
import * as designStructure from '../../../state/designStructure';
import { setPage } from '../../../state/designStructure';
import { PhotoExchangeEvent, setCurrentPageIndex } from '../../../state/editor';
import { createPersistStorage } from '../../../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../../../state/persistence/memoryStores';
import { fixPhotoDimensions } from '../loading/fixPhotosDimensions';
import { dragOverPhotoFrame, dropPhotoOnFrame, removeDraggedPagePhoto } from './dragThunks';
import { clearPhotoFrame } from './photoExchangeThunks';

// Photos pass through unchanged and at once; one test replaces this for single calls to hold a
// read open.
jest.mock('../loading/fixPhotosDimensions', () => ({
  fixPhotoDimensions: jest.fn(async (photo) => photo),
}));

const PAGE = 2;
/**
 * A timer fires after the promise callbacks that are already queued, so a drop whose read resolves
 * at once is through by then.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));

/** A page that shows the photos 0, 1 and 2; the design has a fourth. */
function openPage() {
  openEmptyDesign();
  const storage = createPersistStorage(memoryKeyStore(new Map()), memorySecureStore());
  const store = createStore({ storage, networkDetector() {}, onRestored() {} });
  const book = makeBook([3, 1]);
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData({ ...book, draftId: 'draft-1' }));
  store.dispatch(setCurrentPageIndex(PAGE));
  const page = () => store.getState().designStructure.pages[PAGE]!;
  // One entry for each frame, in frame order. A frame without a photo looks up index -1, finds
  // nothing and becomes null.
  const shown = ({ images, frameImageMap }: PageRecord = page()) =>
    frameImageMap.map(({ imageIdx }) => images[imageIdx ?? -1]?.uri ?? null);
  // The thunk gets the image now in the target frame, which is undefined for an empty one. The
  // dispatch isn't awaited itself, so with a slow read this returns before the photo has arrived.
  const drop = async (frameIndex: number, event: PhotoExchangeEvent) => {
    const image = page().images[page().frameImageMap[frameIndex]!.imageIdx!]!;
    store.dispatch(dropPhotoOnFrame(PAGE, frameIndex, image, event));
    await settled();
  };
  return { store, page, shown, drop };
}

/**
 * A tray photo has no frame on the page, hence -1.
 */
const ofTray = (uri: string) => new PhotoExchangeEvent(-1, uri, 'TrayPhoto');
const ofPage = (frameIndex: number) =>
  new PhotoExchangeEvent(frameIndex, `photo-${frameIndex}`, 'PagePhoto');

test('photos are dropped on frames, change places, and leave the page', async () => {
  const { store, page, shown, drop } = openPage();
  const { position } = page().frameImageMap[1]!;
  // The quarter turn marks photo 1, so that later checks can tell whether its position travels
  // with it.
  const turned = { ...position!, rotationAngle: 90 };
  store.dispatch(setPage(PAGE, updatePageFrameImage(page(), 1, { position: turned })));

  await drop(0, ofTray('photo-3'));
  expect(shown()).toEqual(['photo-3', 'photo-1', 'photo-2']);
  // As the page has turned it already.
  await drop(0, ofTray('photo-1'));
  expect(page().frameImageMap[0]?.position?.rotationAngle).toBe(90);
  // One undo takes back the whole drop, photo and rotation together.
  store.dispatch(designStructure.undo());
  expect(shown()).toEqual(['photo-3', 'photo-1', 'photo-2']);

  // Photo 1 goes from frame 1 to frame 2, and photo 2 comes back in exchange; the turn of 90
  // degrees goes along.
  await drop(2, ofPage(1));
  expect(shown()).toEqual(['photo-3', 'photo-2', 'photo-1']);
  expect(page().frameImageMap[2]?.position?.rotationAngle).toBe(90);
  const before = page();
  // Dropped on its own frame, a photo leaves even the page object as it was.
  await drop(2, ofPage(2));
  expect(page()).toBe(before);

  expect(await store.dispatch(removeDraggedPagePhoto(ofTray('photo-1')))).toBe(false);
  // The event names photo-0 while frame 0 shows photo-3: the frame index decides what is removed,
  // not the address.
  expect(await store.dispatch(removeDraggedPagePhoto(ofPage(0)))).toBe(true);
  expect(shown()).toEqual([null, 'photo-2', 'photo-1']);
  expect(await store.dispatch(clearPhotoFrame(PAGE, 0))).toBe(false);
  // An empty frame takes the photo, and leaves its own place empty.
  await drop(0, ofPage(1));
  expect(shown()).toEqual(['photo-2', null, 'photo-1']);
});

test('photos that left the design’s list change places all the same', async () => {
  const { store, shown, drop } = openPage();
  // The design's list keeps only photo 1, while the page goes on showing all three. Exchanging
  // needs just the two frames.
  store.dispatch(designStructure.setData({ photos: [makePhoto(1)] }));
  await drop(1, ofPage(0));
  expect(shown()).toEqual(['photo-1', 'photo-0', 'photo-2']);
});

test('what is edited while a file is read stays, and another design gets nothing', async () => {
  const { store, page, shown, drop } = openPage();
  let finish = () => {};
  // Just the next read hangs until `finish` is called; those after it resolve at once again.
  const readSlowly = () =>
    jest.mocked(fixPhotoDimensions).mockImplementationOnce(
      (photo: SourcePhoto) =>
        new Promise((resolve) => {
          finish = () => resolve(photo);
        }),
    );

  readSlowly();
  await drop(0, ofTray('photo-3'));
  // Frame 1 is emptied while photo 3 is still being read. The late photo has to go into the page
  // as it is then, or this change would be lost.
  await store.dispatch(clearPhotoFrame(PAGE, 1));
  finish();
  await settled();
  expect(shown()).toEqual(['photo-3', null, 'photo-2']);

  readSlowly();
  await drop(1, ofTray('photo-3'));
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData({ ...makeBook([3]), draftId: 'draft-2' }));
  const other = page();
  finish();
  await settled();
  expect(page()).toBe(other);
});

test('a dragged photo says what would become of it', async () => {
  const { store } = openPage();
  await store.dispatch(clearPhotoFrame(PAGE, 2));
  const over = (frameIndex: number, isOver = true) => {
    store.dispatch(dragOverPhotoFrame(PAGE, frameIndex, isOver, ofPage(0)));
    const { currentDragBadge, highlightedPhotoFrameIndex } = store.getState().editor;
    return [currentDragBadge, highlightedPhotoFrameIndex];
  };
  expect(over(0)).toEqual(['none', -1]);
  expect(over(1)).toEqual(['swap', 1]);
  // Leaving a frame takes away the highlight, but the badge keeps its last value.
  expect(over(1, false)).toEqual(['swap', -1]);
  expect(over(2)).toEqual(['add', 2]);
});
