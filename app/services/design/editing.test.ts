import { applyLayoutToPageHelper } from '../../design/structure/pages/applyLayout';
import { insertNewPage } from '../../design/structure/pages/innerPages';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import { replacePhotoInFrameHelper } from '../../design/structure/pages/pageUpdates';
import {
  addPhotoFrameToExistingPageHelper,
  swapPhotosHelper,
} from '../../design/structure/pages/photoUpdates';
import type { DesignStructure, PageRecord } from '../../design/structure/record/DesignStructure';
import { getImageFrames, getTextFrames } from '../../design/structure/record/frames';
import { findPhotoPageIndex } from '../../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { bookFormat, makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { setRuntime } from '../../runtime';
import { createStore } from '../../state/createStore';
import * as designStructure from '../../state/designStructure';
import { setPage, setTextFieldContent, swapPages } from '../../state/designStructure';
import { createPersistStorage } from '../../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../../state/persistence/memoryStores';
import { applyLayoutToPage } from './layoutThunks';
import {
  movePhotoFrameToExistingPageHelper,
  movePhotoFrameToNewPageHelper,
  removePhotoFrameFromPageHelper,
} from './movePhotoFrames';
import { movePhotoFrameToNewPage, replacePhoto } from './photoThunks';

/** The app's own store, which freezes every record, with a book open. */
function openBook(photosOfPages: number[]) {
  const storage = createPersistStorage(memoryKeyStore(new Map()), memorySecureStore());
  const store = createStore({ storage, networkDetector() {}, onRestored() {} });
  openEmptyDesign();
  const book = makeBook(photosOfPages);
  setRuntime(store);
  store.dispatch(designStructure.setData(book));
  const design = () => store.getState().designStructure;
  return { store, design };
}

const layouts = (type: 'cover' | 'inner') =>
  getLayoutsByImageCount(bookFormat.formatObject, type, 0, 9);
const layoutOf = (name: string) => layouts('inner').find((layout) => layout.name?.endsWith(name))!;
const uris = (page?: PageRecord) =>
  page?.frameImageMap.map(({ imageIdx }) => page.images[imageIdx ?? -1]?.uri || '-').join(' ');

test('a customer edits a photo book', async () => {
  const { store, design } = openBook([1, 2, 3, 1]);
  const page = (index: number) => design().pages[index]!;
  const apply = (index: number, name: string) =>
    store.dispatch(applyLayoutToPage(index, layoutOf(name)));

  // A photo is dropped on the second frame of a page. The frame is 71.5 x 146 mm.
  apply(3, '2-padding-bars-vertical');
  store.dispatch(replacePhoto(3, 1, makePhoto(20)));
  expect(uris(page(3))).toBe('photo-1 photo-20');
  expect(getImageFrames(page(3))[1]).toMatchObject({
    left: 104.5,
    top: 30,
    width: 71.5,
    height: 146,
  });
  const dropped = page(3).frameImageMap[1]?.position;
  expect(dropped?.height).toBe(146);
  expect(dropped?.width).toBeCloseTo((146 * 3) / 4, 10);
  expect(dropped?.left).toBeCloseTo((71.5 - (146 * 3) / 4) / 2, 10);

  // A caption, a crop of the customer's own, and other layouts.
  store.dispatch(setTextFieldContent(3, 0, 'At the lake'));
  const crop = { left: -30, top: -10, width: 240, height: 180, rotationAngle: 0 };
  const [first, second] = page(3).frameImageMap;
  const frameImageMap = [{ ...first!, position: crop }, second!];
  store.dispatch(setPage(3, { ...page(3), frameImageMap }));
  apply(3, '1-full');
  expect([uris(page(3)), getTextFrames(page(3))]).toEqual(['photo-1', []]);
  apply(3, '4-padding-grid');
  expect(uris(page(3))).toBe('photo-1 photo-20 - -');
  apply(3, '2-padding-bars-vertical');
  expect(page(3).frameImageMap.map(({ position }) => position)).toEqual([crop, dropped]);
  expect(page(3).frameTextMap[0]?.content).toBe('At the lake');

  // A photo gets a page of its own, then two pages change places.
  await store.dispatch(movePhotoFrameToNewPage(4, 3, 1));
  expect(design().pages.map(uris)).toEqual([
    'photo-0',
    '',
    'photo-0',
    'photo-4',
    'photo-1 photo-20',
    'photo-3 photo-5',
    'photo-6',
    '',
    '',
    '',
  ]);
  const beforeSwap = design().pages;
  store.dispatch(swapPages(3, 6));
  expect([uris(page(3)), uris(page(6))]).toEqual(['photo-6', 'photo-4']);
  expect(page(4)).toBe(beforeSwap[4]);

  // What took the last steps back is the state before the move.
  store.dispatch(designStructure.undo());
  expect(design().pages.slice(2, -2).map(uris)).toEqual([
    'photo-0',
    'photo-1 photo-20',
    'photo-3 photo-4 photo-5',
    'photo-6',
  ]);
  expect(page(3).frameImageMap[0]?.position).toEqual(crop);
  expect(page(0).frameTextMap[0]?.content).toBe('Our year');
  expect(design().photos.map(({ image, excluded }) => excluded && image?.uri)).toContain('photo-2');
});

/** The same numbers in every run. */
function seededRandom(seed: number) {
  let state = seed;
  return (below: number) => {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return Math.floor((((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32) * below);
  };
}

function checkPage(page: PageRecord) {
  const frames = getImageFrames(page);
  if (page.frameImageMap.length > 0) expect(page.frameImageMap).toHaveLength(frames.length);
  expect(page.frameTextMap).toHaveLength(page.images.length ? getTextFrames(page).length : 0);
  const shown = page.frameImageMap.flatMap(({ imageIdx }) => imageIdx ?? []);
  expect(new Set(shown).size).toBe(shown.length);
  page.frameImageMap.forEach(({ imageIdx, position }, index) => {
    const image = page.images[imageIdx ?? -1];
    expect(!!position).toBe(!!image && !image.isSample);
    if (!position) return;
    const { width, height } = frames[index]!;
    expect(Math.max(position.left, position.top)).toBeLessThan(1e-6);
    expect(position.left + position.width).toBeGreaterThan(width - 1e-6);
    expect(position.top + position.height).toBeGreaterThan(height - 1e-6);
  });
}

test('2,000 random edits leave every book whole', async () => {
  const random = seededRandom(7);
  const { store, design } = openBook(Array.from({ length: 190 }, () => 1 + random(4)));
  const pick = <T>(list: T[]) => list[random(list.length)]!;
  let newest = 1000;
  let beforeChange = design().pages;
  const checked = new WeakSet<PageRecord>();

  /** Any frame of any inner page; now and then one that is not there. */
  const target = () => {
    const index = 2 + random(design().pages.length - 4);
    return [index, random((design().pages[index]?.frameImageMap.length ?? 0) + 1)] as const;
  };
  const photoAt = (index: number, frame: number) => {
    const page = design().pages[index];
    return page?.images[page.frameImageMap[frame]?.imageIdx ?? -1];
  };
  const change = (next: DesignStructure) => {
    const { pages } = design();
    store.dispatch(designStructure.setData(next));
    if (design().pages !== pages) beforeChange = pages;
  };
  const isShown = (photo: SourcePhoto) => findPhotoPageIndex(design().pages, photo) >= 0;
  const move = async (edit: (from: readonly [number, number]) => Promise<DesignStructure>) => {
    const from = target();
    const uri = photoAt(...from)?.uri;
    change(await edit(from));
    if (uri) expect(isShown({ image: { uri } })).toBe(true);
  };

  const edits = [
    () => change(replacePhotoInFrameHelper(design(), ...target(), makePhoto(newest++))),
    () => change(replacePhotoInFrameHelper(design(), ...target(), pick(design().photos))),
    () => change(swapPhotosHelper(design(), ...target(), ...target())),
    () => change(addPhotoFrameToExistingPageHelper(design(), target()[0], makePhoto(newest++))),
    () => move((from) => movePhotoFrameToNewPageHelper(design(), from[0], target()[0], from[1])),
    () =>
      move((from) => movePhotoFrameToExistingPageHelper(design(), from[0], target()[0], from[1])),
    async () => change(await removePhotoFrameFromPageHelper(design(), ...target())),
    () => change(insertNewPage(design(), null, target()[0])),
    () => {
      const index = random(5) ? target()[0] : 0;
      const layout = pick(layouts(index ? 'inner' : 'cover'));
      change({ ...design(), pages: applyLayoutToPageHelper(design(), index, layout) });
    },
    () => store.dispatch(setTextFieldContent(target()[0], 0, `Text ${newest++}`)),
    () => store.dispatch(swapPages(target()[0], target()[0])),
    () => {
      store.dispatch(designStructure.undo());
      expect(design().pages).toBe(beforeChange);
    },
  ];

  let most = 0;
  for (let step = 0; step < 2000; step++) {
    const edit = random(edits.length);
    const photos = design().photos.map(({ image }) => image?.uri);
    await edits[edit]!();

    const { pages, photos: kept } = design();
    const innerPages = pages.length - 4;
    most = Math.max(most, innerPages);
    expect(innerPages % 2).toBe(0);
    expect(innerPages).toBeLessThanOrEqual(200);
    const isUndo = edit === edits.length - 1;
    const keptUris = new Set(kept.map(({ image }) => image?.uri));
    if (!isUndo) expect(photos.filter((uri) => !keptUris.has(uri))).toEqual([]);
    for (const page of pages) {
      if (checked.has(page)) continue;
      checkPage(page);
      checked.add(page);
      for (const { uri } of page.images) if (uri) expect(keptUris).toContain(uri);
    }
  }
  expect(most).toBe(200);
});
