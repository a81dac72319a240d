/*
 * Runs the page editing thunks against a real store and checks that photos, crops, turns and texts
 * survive them. Two tests follow fixed stories, one on a photo book and one on layflat spreads.
 * The other two rely on `play`, which draws edits with a seeded dice and keeps its own account,
 * `made`, of what the customer placed, turned and wrote. After a drawn edit, `check` compares that
 * account with the pages in the store. Several checks compare records by identity, which works
 * because records are frozen and an edit has to put new ones in their place.
 */
import { generateMugLayouts } from '../../design/layouts/generateMugLayouts';
import { generateSchemaLayouts } from '../../design/layouts/generateSchemaLayouts';
import { emptyLayoutName } from '../../design/layouts/LayoutSchema';
import { createPageFromLayout } from '../../design/structure/pages/createPageFromLayout';
import { insertNewPage } from '../../design/structure/pages/innerPages';
import { getLayoutsByImageCount } from '../../design/structure/pages/layoutLookups';
import { updatePageFrameImage } from '../../design/structure/pages/pageUpdates';
import { getFrameKey } from '../../design/structure/pages/photoExchange';
import type {
  DesignStructure,
  PageLayout,
  PageRecord,
} from '../../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getImageFramesCount,
  getLayoutTextFramesCount,
  getTextFrames,
} from '../../design/structure/record/frames';
import { getCoverFitPosition } from '../../design/structure/record/geometry';
import { createSampleImage } from '../../design/structure/record/images';
import { bookFormat, makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { makeDice, seeds } from '../../helpers/testing/plays';
import {
  LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID,
  MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
  MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
} from '../../products/productTypeIds';
import { setRuntime } from '../../runtime';
import { createStore } from '../../state/createStore';
import * as designStructure from '../../state/designStructure';
import { setPage, setTextFieldContent, swapPages } from '../../state/designStructure';
import { createPersistStorage } from '../../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../../state/persistence/memoryStores';
import { addTextFrame } from './addTextFrame';
import { removeImageFrame } from './editing/imageFrameThunks';
import { applyPhotoExchange, clearPhotoFrame } from './editing/photoExchangeThunks';
import { fetchTemplatePage, fetchTemplatePageFromDesignStructure } from './fetchTemplatePage';
import { applyLayoutToCanvas, applyLayoutToPage } from './layoutThunks';
import {
  addPhotoFrameToExistingPage,
  movePhotoFrameToExistingPage,
  movePhotoFrameToNewPage,
  removePhotoFrameFromPage,
  replacePhoto,
  swapPhotos,
} from './photoThunks';
import { removeTextFrame } from './removeTextFrame';

/**
 * The seed picks the product by its remainder by 4 and feeds the dice for pages and edits, so the
 * seed in a failure message identifies the order to play again.
 */
const ORDERS = seeds(300, 5000);

// Jest lifts these calls above the imports, so the thunks load the mocks. The bare functions
// answer undefined until `beforeEach` gives them a template page.
jest.mock('./fetchTemplatePage', () => ({
  fetchTemplatePage: jest.fn(),
  fetchTemplatePageFromDesignStructure: jest.fn(),
}));
// Hands back the very design it was given, so a thunk that awaits it carries on with the same
// record.
jest.mock('./changePhotobookPageCount', () => ({
  changePhotobookPageCount: async (design: DesignStructure) => design,
}));

/** The app's own store, which freezes every record, with a book open. */
function openBook(book: DesignStructure) {
  const storage = createPersistStorage(memoryKeyStore(new Map()), memorySecureStore());
  const store = createStore({ storage, networkDetector() {}, onRestored() {} });
  openEmptyDesign();
  setRuntime(store);
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData(book));
  // A function and not a value, because an edit replaces the record: what was read earlier stays a
  // picture of the state before.
  const design = () => store.getState().designStructure;
  return { store, design };
}

const layouts = (type: 'cover' | 'inner') =>
  getLayoutsByImageCount(bookFormat.formatObject, type, 0, 9);
/**
 * The first layout with this ending wins, so the ending has to be distinctive: '1-full' would also
 * fit a name that ends in '11-full'.
 */
const layoutOf = (name: string) => layouts('inner').find((layout) => layout.name?.endsWith(name))!;
/**
 * One word for each entry of the frame map, in order, with '-' where there is no photo. A page
 * without entries gives an empty string, and an absent page gives undefined.
 */
const uris = (page?: PageRecord) =>
  page?.frameImageMap.map(({ imageIdx }) => page.images[imageIdx ?? -1]?.uri || '-').join(' ');

test('a customer edits a photo book', async () => {
  // Two fixed pages stand before the inner ones and two after them. Index 3 is therefore the
  // second inner page, which starts with photo-1 and photo-2.
  const { store, design } = openBook(makeBook([1, 2, 3, 1]));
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
  // The photo is scaled until it covers the frame: at the full height of 146 it is 109.5 wide. The
  // 38 mm that exceed the frame's 71.5 are shared by both sides, so left is -19.
  expect(dropped?.height).toBe(146);
  expect(dropped?.width).toBeCloseTo((146 * 3) / 4, 10);
  expect(dropped?.left).toBeCloseTo((71.5 - (146 * 3) / 4) / 2, 10);

  // A caption, a crop of the customer's own, and other layouts.
  store.dispatch(setTextFieldContent(3, 0, 'At the lake'));
  // These numbers do not come from centring the photo, so the comparison after the layout changes
  // shows whether the crop was kept or computed anew.
  const crop = { left: -30, top: -10, width: 240, height: 180, rotationAngle: 0 };
  const [first, second] = page(3).frameImageMap;
  const frameImageMap = [{ ...first!, position: crop }, second!];
  store.dispatch(setPage(3, { ...page(3), frameImageMap }));
  // One frame and no text: photo-20 and the caption have no place now, yet the page must remember
  // them for the layouts that follow.
  apply(3, '1-full');
  expect([uris(page(3)), getTextFrames(page(3))]).toEqual(['photo-1', []]);
  apply(3, '4-padding-grid');
  expect(uris(page(3))).toBe('photo-1 photo-20 - -');
  apply(3, '2-padding-bars-vertical');
  // Back in the first layout both positions are the old ones, although the photos stood in frames
  // of other sizes in between.
  expect(page(3).frameImageMap.map(({ position }) => position)).toEqual([crop, dropped]);
  expect(page(3).frameTextMap[0]?.content).toBe('At the lake');

  // A photo gets a page of its own, then two pages change places.
  await store.dispatch(movePhotoFrameToNewPage(4, 3, 1));
  // Frame 1 of page 4 held photo-4, which now stands alone at index 3. That would make five inner
  // pages, so an empty one at index 7 keeps their number even, and the book grows from 8 pages to
  // 10.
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
  // Identity, not equality: a swap must leave the records of the other pages alone.
  expect(page(4)).toBe(beforeSwap[4]);

  // What took the last steps back is the state before the move.
  store.dispatch(designStructure.undo());
  // One undo reverts both the swap and the move, and the empty page that was added for an even
  // number goes as well.
  expect(design().pages.slice(2, -2).map(uris)).toEqual([
    'photo-0',
    'photo-1 photo-20',
    'photo-3 photo-4 photo-5',
    'photo-6',
  ]);
  expect(page(3).frameImageMap[0]?.position).toEqual(crop);
  expect(page(0).frameTextMap[0]?.content).toBe('Our year');
  // The photo that was replaced at the start stays in the design's list, marked as excluded.
  // Photos in use yield a falsy value here instead of their uri.
  expect(design().photos.map(({ image, excluded }) => excluded && image?.uri)).toContain('photo-2');
});

/** Such pages of books have places for texts, and no texts yet. */
const isBlank = ({ images, type, groups }: PageRecord) =>
  images.length === 0 && type !== 'mug' && !groups?.mediabox;

/** Whatever happens to a page, its frames, photos and texts belong together. */
function checkPage(page: PageRecord) {
  const frames = getImageFrames(page);
  // A page may have no placements at all, but once it has some, there is one for each image frame.
  if (page.frameImageMap.length > 0) expect(page.frameImageMap).toHaveLength(frames.length);
  expect(page.frameTextMap).toHaveLength(isBlank(page) ? 0 : getTextFrames(page).length);
  // The `?? []` drops frames without a photo but keeps index 0, which a test for truthiness would
  // lose.
  const shown = page.frameImageMap.flatMap(({ imageIdx }) => imageIdx ?? []);
  // Two frames of a page never share one entry of `images`; a photo shown twice needs two entries.
  expect(new Set(shown).size).toBe(shown.length);
  page.frameImageMap.forEach(({ imageIdx, position }, index) => {
    const image = page.images[imageIdx ?? -1];
    // Real photos have a position; empty frames and samples have none.
    expect(!!position).toBe(!!image && !image.isSample);
    if (!position) return;
    const { width, height } = frames[index]!;
    // The photo must cover its frame without a gap, give or take rounding. With left -19 and width
    // 109.5 it reaches from -19 to 90.5, past both edges of a frame 71.5 wide.
    expect(Math.max(position.left, position.top)).toBeLessThan(1e-6);
    expect(position.left + position.width).toBeGreaterThan(width - 1e-6);
    expect(position.top + position.height).toBeGreaterThan(height - 1e-6);
  });
}

type Kind = 'book' | 'layflat' | 'mug' | 'mugVariant';

const mugFormat = { visible_width: 210, visible_height: 100, bleed: 3, printSafetyMargin: 1.2 };
const mugLayouts = generateMugLayouts(
  { visibleWidth: 210, visibleHeight: 100, bleed: 3 },
  MUG_WRAP_AROUND_PRODUCT_TYPE_ID,
)!.layouts;
const isMug = (kind: Kind) => kind === 'mug' || kind === 'mugVariant';
/** Sold in variants, a mug's page is an inner one. */
const variantLayouts = generateSchemaLayouts(
  mugFormat,
  null,
  MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID,
).layouts;

/**
 * All kinds start from the same book, so their photos are numbered alike. A layflat design keeps
 * one fixed page at either end, and a mug is a single page made from the photos of the first inner
 * page.
 */
function makeDesign(kind: Kind, photosOfPages: number[]): DesignStructure {
  const book = makeBook(photosOfPages);
  if (kind === 'book') return book;
  const inner = book.pages.slice(2, -2);
  if (kind === 'layflat') {
    // The empty `groups` sets spreads apart from ordinary pages: the `turn` edit skips pages that
    // have it.
    const spreads = inner.map((page) => ({ ...page, groups: {} }));
    return {
      ...book,
      productTypeId: LAYFLAT_PHOTOBOOK_PRODUCT_TYPE_ID,
      pages: [book.pages[0]!, ...spreads, book.pages.at(-1)!],
      pageCountLimit: { min: 30, max: 100, increment: 4 },
    };
  }
  const productTypeId =
    kind === 'mug' ? MUG_WRAP_AROUND_PRODUCT_TYPE_ID : MUG_SIMPLE_ABSTRACT_PRODUCT_TYPE_ID;
  const format = {
    formatName: 'Mug',
    formatObject: {
      ...bookFormat.formatObject,
      ...mugFormat,
      inner_page: mugFormat,
      product_type_id: productTypeId,
    },
  };
  const images = inner[0]!.images;
  if (kind === 'mugVariant') {
    const layout = variantLayouts.find((each) => getImageFramesCount(each) === images.length);
    const page = createPageFromLayout('inner', format, layout, images);
    // An empty array is truthy, so `isBlank` does not take this page for a blank one, and its
    // texts must match its text frames even when no photo is left.
    const mug = { ...page, groups: { mediabox: [] } };
    return { ...book, format, productTypeId, pages: [mug] };
  }
  // Taken by position in the list, not by counting frames, so this relies on the order in which
  // the mug layouts are generated.
  const mug = createPageFromLayout('mug', format, mugLayouts[images.length], images);
  return { ...book, format, productTypeId, pages: [mug] };
}

test('what stands below each photo of a spread goes along with it, also where it was not shown', () => {
  const { store, design } = openBook(makeDesign('layflat', [2, 2]));
  const apply = (name: string, ...indexes: number[]) => {
    for (const index of indexes) {
      const page = design().pages[index]!;
      // The layouts are generated from the page as it is now, so they have to be asked for again
      // before each use.
      const { layouts } = generateSchemaLayouts(page.format, page);
      const layout = layouts.find((each) => each.name === name)!;
      store.dispatch(applyLayoutToCanvas(layout, index));
    }
  };
  // Pairs a photo with the text at the same index, over both spreads. With two frames on each,
  // entries 0 and 1 belong to the first spread, 2 and 3 to the second.
  const written = () =>
    design()
      .pages.slice(1, 3)
      .flatMap(({ frameImageMap, frameTextMap, images }) =>
        frameImageMap.map(
          ({ imageIdx }, at) => `${images[imageIdx!]?.uri} ${frameTextMap[at]?.content}`,
        ),
      );
  apply('i2t2_1', 1);
  const before = written().slice(0, 2);
  store.dispatch(setTextFieldContent(1, 0, 'Anna'));
  store.dispatch(setTextFieldContent(1, 1, 'Ben'));
  const [anna, ben] = written();
  // Makes sure that the writing took effect; otherwise the comparisons below could pass on the
  // sample texts.
  expect([anna, ben]).not.toEqual(before);

  store.dispatch(swapPhotos(1, 0, 1, 1));
  expect(written().slice(0, 2)).toEqual([ben, anna]);
  apply('i2t2_1', 2);
  store.dispatch(swapPhotos(1, 1, 2, 1));
  // Anna's photo went to the second frame of the other spread, so the pair is now the last entry.
  // The photo that came in exchange must not have picked up either name.
  expect(written()).toEqual([ben, expect.not.stringMatching(/Anna|Ben/), expect.anything(), anna]);
  store.dispatch(swapPhotos(1, 1, 2, 1));
  apply('3', 1);
  // This swap happens while no captions are shown. The pairs must still be right when the texts
  // return, and sorting leaves the order of the frames out of the question.
  store.dispatch(swapPhotos(1, 0, 1, 1));
  apply('i2t2_1', 1);
  expect(written().slice(0, 2).sort()).toEqual([anna, ben]);

  // To a spread without texts, and back.
  apply('3', 2);
  // Entries of the first spread come first, so this index is also the frame's index on page 1.
  const at = written().indexOf(ben!);
  store.dispatch(swapPhotos(1, at, 2, 1));
  expect(written().slice(0, 2).join()).not.toContain('Ben');
  // The spread has no text frame now, so the caption waits on the page until a layout with texts
  // is applied.
  expect(design().pages[2]!.savedCaption).toBe('Ben');
  apply('i2t2_1', 2);
  expect(written()[3]).toBe(ben);
});

/**
 * Page records are frozen, so a result stays valid as long as the record exists, and the weak map
 * lets go of replaced pages. Asking `has` first also remembers falsy results.
 */
function rememberByPage<T>(read: (page: PageRecord) => T) {
  const known = new WeakMap<PageRecord, T>();
  return (page: PageRecord) => {
    if (!known.has(page)) known.set(page, read(page));
    return known.get(page)!;
  };
}

/**
 * Reads `images` and not the frames, so a photo that the present layout has no frame for still
 * counts.
 */
const realPhotos = (page?: PageRecord) =>
  page?.images.flatMap(({ uri, isSample }) => (uri && !isSample ? uri : [])) ?? [];
/** A page of a book has one text for the captions of all its photos. */
const textsOn = (page?: PageRecord) =>
  page?.frameTextMap.flatMap(({ content }) => (content ? content.split(' · ') : [])) ?? [];
/**
 * Where the layout has no text frames, the captions are read from what the page has saved. 'Text
 * 1001 · Text 1002' counts as two captions.
 */
const captionsOf = (page: PageRecord) =>
  page.frameTextMap.length > 0 ? textsOn(page) : (page.savedCaption?.split(' · ') ?? []);
/** Also those for which the layout has no room now. */
const textsOf = rememberByPage((page) => JSON.stringify(page).match(/Text \d+/g) ?? []);

/**
 * Edits a design as a customer might, and keeps a list of what there must be: the texts, how often
 * each photo was placed, and how it is turned.
 */
async function play(seed: number, kind: Kind, photosOfPages: number[], steps: number) {
  const random = makeDice(seed);
  const pick = <T>(list: readonly T[]) => list[random(list.length)]!;
  const { store, design } = openBook(makeDesign(kind, photosOfPages));
  const fixed = { book: 2, layflat: 1, mug: 0, mugVariant: 0 }[kind];
  // Counts the end from the length, because `slice(0, -0)` would be empty for mugs, which have no
  // fixed pages.
  const innerPages = () => design().pages.slice(fixed, design().pages.length - fixed);
  // Numbers new photos and new texts alike, so none is given out twice. The largest book here
  // starts with 500 photos, up to photo-499, well below this.
  let newest = 1000;

  let made = {
    texts: new Set<string>(),
    placed: new Map(
      innerPages()
        .flatMap(realPhotos)
        .map((uri) => [uri, 1]),
    ),
    turns: new Map<string, number>(),
  };
  // The sets and maps are changed in place, so a snapshot needs copies of its own.
  const copyMade = () => ({
    texts: new Set(made.texts),
    placed: new Map(made.placed),
    turns: new Map(made.turns),
  });
  /** What an undo gives back: nothing before the first edit. */
  let undone: { pages: PageRecord[]; made: typeof made } | undefined;

  // NaN means that the turn is unknown. A photo placed a second time gets a total of 2 and NaN;
  // taking one away leaves NaN, since either of the two may have remained. Placed again after a
  // total of 0, it starts at 0 degrees.
  const place = (uri: string, count: number) => {
    const total = (made.placed.get(uri) ?? 0) + count;
    made.placed.set(uri, total);
    // A photo that stands in two places may be turned in one of them.
    if (count > 0) made.turns.set(uri, total > 1 ? Number.NaN : 0);
  };
  /** After the edit: a caption may have gone to another page with its photo. */
  const forget = (texts: readonly string[]) => {
    // Has to run after the edit: a text is struck off only if no inner page shows it or has it
    // saved as a caption.
    const shown = new Set(innerPages().flatMap(captionsOf));
    for (const text of texts) if (!shown.has(text)) made.texts.delete(text);
  };
  /** Captions of photos that a smaller layout has left out: they come back with these, or go. */
  const leftOut = new Set<string>();

  /** Any frame of any inner page; now and then one that is not there. */
  const target = () => {
    const index = fixed + random(innerPages().length);
    return [index, random((design().pages[index]?.frameImageMap.length ?? 0) + 1)] as const;
  };
  const pageAt = (index: number) => design().pages[index]!;
  const photoAt = (index: number, frame: number) => {
    const page = pageAt(index);
    const image = page.images[page.frameImageMap[frame]?.imageIdx ?? -1];
    return image?.isSample ? undefined : image?.uri || undefined;
  };
  /** Does what can be undone, and says whether it changed anything. */
  const change = async (edit: () => unknown) => {
    // An edit counts as a change when it replaces the list of pages. One that does nothing must
    // leave the whole design record as it was, and a thunk that answers with a boolean must say
    // the same.
    const before = design();
    // Taken before the edit, because the callers bring `made` up to date afterwards.
    const undoneTo = { pages: before.pages, made: copyMade() };
    const answer = await edit();
    const isChanged = design().pages !== before.pages;
    if (!isChanged) expect(design()).toBe(before);
    if (typeof answer === 'boolean') expect(answer).toBe(isChanged);
    if (isChanged) undone = undoneTo;
    return isChanged;
  };

  const edits: Record<string, () => unknown> = {
    async replace() {
      const [page, frame] = target();
      const old = photoAt(page, frame);
      // Two times out of three a new photo, otherwise one that the design already has, which may
      // be the one in this very frame.
      const photo = random(3) ? makePhoto(newest++) : pick(design().photos);
      const isSame = old === photo.image?.uri;
      const isChanged = await change(() => store.dispatch(replacePhoto(page, frame, photo)));
      if (!isChanged) return;
      if (old) place(old, -1);
      place(photo.image!.uri!, 1);
      // Taking the photo out and placing it again has just reset its turn to 0. The same photo put
      // in its own place may have kept its turn, so nothing is claimed about it.
      if (isSame) made.turns.set(old!, Number.NaN);
    },
    async 'drop on a frame'() {
      const [page, frame] = target();
      const old = photoAt(page, frame);
      const uri = pick(design().photos).image!.uri!;
      const exchange = { [getFrameKey(page, frame)]: uri };
      if (!(await change(() => store.dispatch(applyPhotoExchange(exchange))))) return;
      if (old) place(old, -1);
      place(uri, 1);
      if (old === uri) made.turns.set(uri, Number.NaN);
    },
    async 'take out of a frame'() {
      const [page, frame] = target();
      const uri = photoAt(page, frame);
      const isChanged = await change(() => store.dispatch(clearPhotoFrame(page, frame)));
      expect(isChanged).toBe(!!uri);
      if (uri) place(uri, -1);
    },
    async swap() {
      const [a, b] = [target(), target()];
      // The account stays as it is, so `check` also demands that photos with a known turn keep it
      // in their new frames.
      await change(() => store.dispatch(swapPhotos(...a, ...b)));
    },
    async add() {
      const photo = makePhoto(newest++);
      const [page] = target();
      if (await change(() => store.dispatch(addPhotoFrameToExistingPage(page, photo)))) {
        place(photo.image!.uri!, 1);
      }
    },
    async 'move to a new page'() {
      const [from, frame] = target();
      // One more than there are inner pages, so the new page may also come after the last of them.
      const to = fixed + random(innerPages().length + 1);
      const page = pageAt(from);
      const uri = photoAt(from, frame);
      await change(() => store.dispatch(movePhotoFrameToNewPage(from, to, frame)));
      if (!uri) return;
      expect(innerPages().flatMap(realPhotos)).toContain(uri);
      // A photo that was alone on its page needs no new one: the same record must still be in the
      // design.
      if (realPhotos(page).length === 1) expect(design().pages).toContain(page);
    },
    async 'move to another page'() {
      const [from, frame] = target();
      const [to] = target();
      const page = pageAt(from);
      const uri = photoAt(from, frame);
      const isChanged = await change(() =>
        store.dispatch(movePhotoFrameToExistingPage(from, to, frame)),
      );
      if (!uri) return;
      expect(innerPages().flatMap(realPhotos)).toContain(uri);
      // The last photo takes its captions along, so these are still expected somewhere. Other
      // texts that the emptied page remembered may go.
      if (!isChanged || realPhotos(page).length > 1) return;
      const captions = captionsOf(page);
      forget(textsOf(page).filter((text) => !captions.includes(text)));
    },
    async remove() {
      const [index, frame] = target();
      const page = pageAt(index);
      const uri = photoAt(index, frame);
      const isChanged = await change(() => store.dispatch(removePhotoFrameFromPage(index, frame)));
      // Ordinary books lose the empty frame, too.
      if (!uri && kind === 'layflat') expect(isChanged).toBe(false);
      if (!uri || !isChanged) return;
      place(uri, -1);
      // With its last photo the page may give up all its texts, including those that its layout
      // did not show.
      if (realPhotos(page).length === 1) forget(textsOf(page));
      // A caption goes with its photo.
      else forget(captionsOf(page));
    },
    async 'remove a page'() {
      const [index] = target();
      const page = pageAt(index);
      // A frame index of -1 takes the whole page, so its photos and texts are all struck off
      // below.
      if (!(await change(() => store.dispatch(removePhotoFrameFromPage(index, -1))))) return;
      forget(textsOf(page));
      for (const uri of realPhotos(page)) place(uri, -1);
    },
    async 'lay out'() {
      const [index] = target();
      const page = pageAt(index);
      const photos = realPhotos(page);
      if (photos.length === 0) return;
      const layout = pick(layoutsOf(page));
      await change(() => applyLayout(index, layout));
      // With fewer frames than photos, captions may leave along with their photos. They move to
      // `leftOut`, where `check` allows them but does not ask for them. On mugs texts do not
      // depend on photos, so none may go.
      if (getImageFramesCount(layout) < photos.length) {
        const kept = captionsOf(pageAt(index));
        const gone = isMug(kind) ? [] : captionsOf(page).filter((text) => !kept.includes(text));
        forget(gone);
        for (const text of gone) leftOut.add(text);
        return;
      }
      // Photos with an unknown turn may stand in two places, so only the others are looked for.
      // Their order on the page does not matter.
      const once = photos.filter((uri) => !Number.isNaN(made.turns.get(uri)));
      expect(realPhotos(pageAt(index))).toEqual(expect.arrayContaining(once));
    },
    async turn() {
      const [index, frame] = target();
      const uri = photoAt(index, frame);
      const { position } = pageAt(index).frameImageMap[frame] ?? {};
      if (!uri || !position || design().pages[index]?.groups) return;
      const page = pageAt(index);
      const image = page.images[page.frameImageMap[frame]!.imageIdx!]!;
      const angle = (position.rotationAngle + 90) % 360;
      // The fit is computed for the new angle, so that the turned photo still covers its frame, as
      // `checkPage` demands. After 270 degrees the angle returns to 0.
      const turned = getCoverFitPosition(image, getImageFrames(page)[frame], angle);
      const next = updatePageFrameImage(page, frame, { position: turned });
      await change(() => store.dispatch(setPage(index, next)));
      if (made.placed.get(uri) === 1) made.turns.set(uri, angle);
    },
    // The copy has equal values in new objects, so `setPage` must compare by content to notice
    // that nothing changed.
    async 'confirm a crop without a change'() {
      const [index] = target();
      const copy = {
        ...pageAt(index),
        frameImageMap: pageAt(index).frameImageMap.map(({ position, ...placement }) => ({
          ...placement,
          position: position && { ...position },
        })),
      };
      expect(await change(() => store.dispatch(setPage(index, copy)))).toBe(false);
    },
    // Does not go through `change`: writing is no undo step of its own, and a later undo still
    // leads back to before the last recorded edit.
    write() {
      const [index] = target();
      const texts = pageAt(index).frameTextMap;
      if (texts.length === 0) return;
      const at = random(texts.length);
      const text = `Text ${newest++}`;
      store.dispatch(setTextFieldContent(index, at, text));
      // `texts` was read before the dispatch and holds the overwritten content, which may consist
      // of several captions.
      forget(texts[at]!.content?.split(' · ') ?? []);
      made.texts.add(text);
    },
    'change places'() {
      store.dispatch(swapPages(target()[0], target()[0]));
    },
    // Goes back to before the last recorded edit and so also reverts what was written or swapped
    // since. Without such an edit the pages stay equal.
    undo() {
      const { pages } = design();
      store.dispatch(designStructure.undo());
      expect(design().pages).toEqual(undone?.pages ?? pages);
      if (!undone) return;
      made = undone.made;
      // From here on `made` is the restored snapshot, and later edits alter it. A fresh copy keeps
      // the target intact for a second undo.
      undone = { ...undone, made: copyMade() };
    },
    ...(kind === 'book' && {
      async 'insert a page'() {
        const index = fixed + random(innerPages().length + 1);
        await change(() =>
          store.dispatch(designStructure.setData(insertNewPage(design(), null, index))),
        );
      },
    }),
    ...(isMug(kind) && {
      async 'add a text'() {
        await change(() => store.dispatch(addTextFrame(0)));
        const text = `Text ${newest++}`;
        made.texts.add(text);
        // The frame just added is expected to be the last one.
        store.dispatch(setTextFieldContent(0, pageAt(0).frameTextMap.length - 1, text));
      },
      async 'remove a photo with its frame'() {
        const [, frame] = target();
        const uri = photoAt(0, frame);
        const isChanged = await change(() => store.dispatch(removeImageFrame(0, frame)));
        if (uri && isChanged) place(uri, -1);
      },
      async 'remove a text'() {
        const at = random(pageAt(0).frameTextMap.length + 1);
        const { content = '' } = pageAt(0).frameTextMap[at] ?? {};
        await change(() => store.dispatch(removeTextFrame(0, at)));
        forget([content]);
      },
    }),
  };

  const layoutsOf = (page: PageRecord) => {
    // The layout without frames lets a mug lose all its photos in one step.
    if (kind === 'mug') return [...mugLayouts, { name: emptyLayoutName, frames: [] }];
    if (kind === 'mugVariant') return [...variantLayouts];
    if (kind === 'book') return layouts('inner');
    return generateSchemaLayouts(page.format, page).layouts;
  };
  const applyLayout = (index: number, layout: PageLayout) =>
    kind === 'book'
      ? store.dispatch(applyLayoutToPage(index, layout))
      : store.dispatch(applyLayoutToCanvas(layout, index));

  // A mug stays a single page, so edits that need more are left out. The anchors exclude 'remove'
  // and 'add' themselves but keep 'remove a text' and 'add a text'.
  const isOffered = (name: string) => !isMug(kind) || !/page|places|^remove$|^add$/.test(name);
  // What designs differ in most.
  const often = ['write', 'lay out', ...(isMug(kind) ? ['remove a text'] : [])];
  // Repeating a name raises its odds. For a book, 16 edits and 6 repeats make 22 entries, and
  // 'write' has 4 of them.
  const names = [...Object.keys(edits).filter(isOffered), ...often, ...often, ...often];
  const log: string[] = [];
  // Pages that an edit left alone keep their record, so they are not examined again; in a book of
  // 200 pages that saves most of the work.
  const checked = new WeakSet<PageRecord>();
  let most = 0;

  function check() {
    const { pages, photos } = design();
    const inner = innerPages();
    most = Math.max(most, inner.length);
    if (kind === 'book') expect(inner.length % 2).toBe(0);
    expect(inner.length).toBeLessThanOrEqual(200);
    const uris = new Set(photos.map(({ image }) => image?.uri));
    for (const page of pages) {
      if (checked.has(page)) continue;
      checkPage(page);
      checked.add(page);
      for (const { uri } of page.images) if (uri) expect(uris).toContain(uri);
    }
    const shown = new Map<string, number>();
    for (const page of inner) {
      for (const { imageIdx, position } of page.frameImageMap) {
        const uri = page.images[imageIdx ?? -1]?.uri;
        if (!uri || !position) continue;
        shown.set(uri, (shown.get(uri) ?? 0) + 1);
        const turn = made.turns.get(uri) ?? 0;
        if (!Number.isNaN(turn)) expect([uri, position.rotationAngle]).toEqual([uri, turn]);
      }
    }
    for (const [uri, count] of shown) {
      // A photo may be shown less often than it was placed, as a layout can hide it, but not more
      // often. Shown 2 and placed 1 gives 1 against 2 and fails; the uri is there for the message.
      expect([uri, Math.min(count, made.placed.get(uri) ?? 0)]).toEqual([uri, count]);
    }
    const written = inner.flatMap(textsOn).filter((text) => text.startsWith('Text'));
    // Texts on show must come from the customer's account or be captions that a smaller layout had
    // left out. The filter before skips the texts that the design came with.
    expect(written.filter((text) => !made.texts.has(text) && !leftOut.has(text))).toEqual([]);
    const known = new Set(inner.flatMap(textsOf));
    // The other direction: what the customer wrote must be somewhere in a page's record, even if
    // no frame shows it.
    expect([...made.texts].filter((text) => !known.has(text))).toEqual([]);
  }

  try {
    // Edits draw from the inner pages, so the play ends early when none is left.
    for (let step = 0; step < steps && innerPages().length > 0; step++) {
      const name = pick(names);
      log.push(name);
      const photos = design().photos.map(({ image }) => image?.uri);
      await edits[name]!();
      const kept = new Set(design().photos.map(({ image }) => image?.uri));
      // Photos taken off a page stay in the design's list. An undo is the exception, as it may
      // take back the edit that brought a photo in.
      if (name !== 'undo') expect(photos.filter((uri) => !kept.has(uri))).toEqual([]);
      check();
    }

    // Being remembered is not enough: in layouts with room for the photos and the most text
    // frames, all texts must be visible again.
    log.push('room for all texts');
    innerPages().forEach((page, at) => {
      const count = realPhotos(page).length;
      const roomy = layoutsOf(page).filter((layout) => getImageFramesCount(layout) >= count);
      // Without a roomy layout this is -Infinity, no layout matches it, and the page stays as it
      // is.
      const texts = Math.max(...roomy.map(getLayoutTextFramesCount));
      const layout = roomy.find((each) => getLayoutTextFramesCount(each) === texts);
      if (layout && !isBlank(page)) applyLayout(fixed + at, layout);
    });
    const written = new Set(innerPages().flatMap(textsOn));
    expect([...made.texts].filter((text) => !written.has(text))).toEqual([]);
  } catch (failure) {
    // The last name in the log is the step that failed.
    throw new Error(`Order ${seed} (${kind}): ${log.join(', ')}: ${(failure as Error).message}`, {
      cause: failure,
    });
  }
  return most;
}

beforeEach(() => {
  openEmptyDesign();
  const frame = { top: 0, width: 200, height: 200 };
  // Two frames side by side, each 200 wide; their left edges, 0 and 200, also serve as distinct
  // ids.
  const frames = [0, 200].map((left) => ({ ...frame, left, uuid: `${left}` }));
  const samples = [createSampleImage(), createSampleImage()];
  const page = createPageFromLayout('inner', bookFormat, { name: '3', frames }, samples);
  const template = { ...page, groups: {} };
  jest.mocked(fetchTemplatePage).mockResolvedValue(template);
  jest.mocked(fetchTemplatePageFromDesignStructure).mockResolvedValue(template);
});

test(`nothing that a customer made is lost in ${ORDERS.length} random orders of edits`, async () => {
  for (const seed of ORDERS) {
    const random = makeDice(seed);
    // Seeds 0 to 3 would give a book, a layflat, a mug in variants and a plain mug, and then the
    // same again.
    const kind = (['book', 'layflat', 'mugVariant', 'mug'] as const)[seed % 4]!;
    // Books and layflats get 2, 4 or 6 inner pages, since `check` demands an even number for
    // books. Each page starts with 1 to 3 photos.
    const pages = Array.from(
      { length: isMug(kind) ? 1 : 2 * (1 + random(3)) },
      () => 1 + random(3),
    );
    await play(seed, kind, pages, 25);
  }
}, 3_600_000);

test('a full book takes no more pages', async () => {
  const pages = Array.from({ length: 200 }, (_, index) => 1 + (index % 4));
  // `play` answers with the highest number of inner pages after any step, so 200 means that no
  // edit went beyond the limit.
  expect(await play(7, 'book', pages, 100)).toBe(200);
});
