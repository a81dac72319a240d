/*
 * Edits photobooks at random against a shop in memory and checks after each step that no photo or
 * caption is lost. Each play opens a book, then runs edits through the app's own thunks and editor
 * operations while it keeps a separate account, `made`, of what the book must hold. `check`
 * compares the account with the store. At the end the book is saved and opened again and must come
 * back the same. The seed decides the choices, so a failing play can be repeated.
 */
import { addPhoto } from '../../shop/designs/photos';
import { topics } from '../../shop/topics';
import { generatePhotobookLayouts } from '../design/layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../design/layouts/generateSchemaLayouts';
import { getValidLayoutsForPage } from '../design/structure/pages/validLayouts';
import type {
  DesignImage,
  LayoutFrame,
  PageRecord,
} from '../design/structure/record/DesignStructure';
import {
  getImageFrames,
  getLayoutTextFramesCount,
  getTextFrames,
} from '../design/structure/record/frames';
import { isRealImage, photosToDesignImages } from '../design/structure/record/images';
import { namesOfPhoto } from '../design/structure/record/photoIdentity';
import type { SourcePhoto } from '../design/structure/record/SourcePhoto';
import { STORAGE_TYPE_BRIGHTMOOR_GALLERY } from '../design/structure/record/storageTypes';
import { makeDice, seeds } from '../helpers/testing/plays';
import * as alerts from '../platform/alert';
import type { DragEvent } from '../platform/dragAndDrop';
import {
  onDroppedOnPage,
  onDroppedOnPhotoFrame,
} from '../screens/photobookEditor/drag/dragOperations';
import {
  applyTextTypingChanges,
  setCaption,
  updateTextTypingFrameTextMap,
} from '../screens/photobookEditor/text/textOperations';
import { onLayoutSelect } from '../screens/photobookEditor/tray/layouts';
import type { PhotobookEditor } from '../screens/photobookEditor/usePhotobookEditor';
import { fixLostCaptions } from '../services/design/layoutThunks';
import { loadCustomerDesign } from '../services/design/loading/loadCustomerDesign';
import { beginPhotobook } from '../services/design/opening/photoSelection';
import { swapPhotos } from '../services/design/photoThunks';
import { sendDesignToBackend } from '../services/design/saving/sendDesignToBackend';
import { getLayflat, getPhotobookPaperFormats } from '../services/paperFormats/getPaperFormat';
import { applyLayoutToAllExistingPagesAction } from '../services/photobook/applyLayoutToAllPages';
import { generateAndSetFlipbook } from '../services/photobook/generateFlipbook';
import {
  addBookPage,
  exchangeBookPages,
  movePhotoBetweenPages,
  movePhotoToPage,
  removeFromBook,
  stepPageLayout,
} from '../services/photobook/gridThunks';
import { applySelectionToBookPages } from '../services/photoSelection/applySelectionToBook';
import { openFakeShop } from '../services/testing/openFakeShop';
import { openShopInMemory } from '../services/testing/openShopInMemory';
import * as designStructure from '../state/designStructure';
import { includedPhotosSelector } from '../state/designStructureSelectors';
import * as draft from '../state/draft';
import * as photobookEditor from '../state/photobookEditor';
import * as storagePhotoSelection from '../state/storagePhotoSelection';

// The app's waits end at once, so `drop` can wait for its work by turns of the microtask queue
// instead of by time.
jest.mock('../helpers/delay', () => ({ delay: () => Promise.resolve() }));

const PLAYS = seeds(40, 2000);
const STEPS = 40;
/** Words are lost most easily, so there are some from the beginning. */
const WRITING_STEPS = 15;
const FIXED = 2;
const LAYFLAT = 106;

/** A photo's name: its number in the gallery. */
type Name = number;

/** Pages, the gallery and the shop each have a record of their own. */
const nameOf = (image: DesignImage): Name => Number(/\b1\d{5}\b/.exec(namesOfPhoto(image).join()));
const photosOn = (page: PageRecord): Name[] => page.images.filter(isRealImage).map(nameOf);

interface Written {
  captions: string[];
  /** For which they stand there. */
  photos: Name[];
}

/** What each text of a page says; on a spread it speaks of the photos in its columns. */
function readPage(page: PageRecord): Written[] {
  // 'A · B' gives ['A', 'B']. An empty text would give one empty caption, which the filter drops.
  const split = (text?: string | null) => (text ?? '').split(' · ').filter(Boolean);
  const places = getTextFrames(page);
  if (places.length === 0) {
    // The photos know them still.
    const hidden = page.savedCaption ?? page.images.map(({ caption }) => caption ?? '').join(' · ');
    return [{ captions: split(hidden), photos: photosOn(page) }];
  }
  return places.map((place, index) => {
    // Compares the columns alone, not the heights. A text from 100 to 200 belongs to a photo from
    // 150 to 300, but not to one from 0 to 100, as edges that merely touch do not overlap.
    const isAbove = ({ left, width }: LayoutFrame) =>
      left < place.left + place.width && place.left < left + width;
    // A single text speaks for every real photo that a frame shows, wherever it lies. A frame
    // without an entry looks up index -1 and finds no image.
    const above = getImageFrames(page).flatMap((frame, at) => {
      const image = page.images[page.frameImageMap[at]?.imageIdx ?? -1];
      return isRealImage(image) && (places.length === 1 || isAbove(frame)) ? nameOf(image) : [];
    });
    return { captions: split(page.frameTextMap[index]?.content), photos: above };
  });
}
const captionsOn = (page: PageRecord) => readPage(page).flatMap(({ captions }) => captions);

async function openBook(productTypeId: number, count: number) {
  const shop = openShopInMemory(topics);
  const phone = openFakeShop(async ({ url, method, body }) => shop.answer(method, url, body));
  phone.login({ customerId: 1, roleId: 1 });
  const { store } = phone;
  const { dispatch, getState } = store;
  let taken = 0;
  const makePhoto = (): SourcePhoto => {
    taken += 1;
    const size = taken % 3 ? { width: 4000, height: 3000 } : { width: 3000, height: 4000 };
    const pid = addPhoto(shop.db, 1, { name: `${taken}`, url: `/photos/${taken}.jpg`, ...size });
    const uri = `http://localhost/photos/${taken}.jpg`;
    return {
      pid,
      storageType: STORAGE_TYPE_BRIGHTMOOR_GALLERY,
      previewUrl: uri,
      sourcePhotoId: `${pid}`,
      timestamp: 1_700_000_000 + taken,
      image: { uri, ...size },
    };
  };
  await Promise.all([getPhotobookPaperFormats(), getLayflat()]);
  dispatch(beginPhotobook({ productTypeId, paperFormatId: 110 }));
  dispatch(storagePhotoSelection.setPhotos(Array.from({ length: count }, makePhoto)));
  await dispatch(
    generateAndSetFlipbook('Our year', undefined, undefined, productTypeId === LAYFLAT),
  );
  /** As the shop keeps the book. Frames get new names at each save. */
  const kept = () => {
    const row = shop.db.prepare('SELECT structure FROM customerDesigns').get()!;
    const text = String(row.structure);
    // Frame names are numbered in the order in which they first appear, so two saves that differ
    // only in those names compare as equal. A structure without any gives null here, and a set of
    // null is empty.
    const names = [...new Set(text.match(/(?:image|text)_frame_[\da-f-]+/g))];
    return JSON.parse(names.reduce((all, name, at) => all.replaceAll(name, `frame ${at}`), text));
  };
  return { store, dispatch, getState, makePhoto, kept };
}

async function play(seed: number) {
  const random = makeDice(seed);
  const pick = <T>(list: readonly T[]) => list[random(list.length)]!;
  const isLayflat = seed % 4 === 3;
  const productTypeId = isLayflat ? LAYFLAT : 80;
  const { dispatch, getState, makePhoto, kept } = await openBook(productTypeId, 4 + random(8));
  const fixed = isLayflat ? 1 : FIXED;
  const design = () => getState().designStructure;
  // Read anew at each call, as edits replace the pages. With 24 pages and two fixed at either end
  // these are pages 2 to 21.
  const inner = () => design().pages.slice(fixed, -fixed);
  const editor: PhotobookEditor = {
    dispatch,
    getState,
    edit: (change) => dispatch(photobookEditor.setData(change)),
    setState() {},
    showBadge() {},
    tellRemoved() {},
  };

  /** What must be in the book. */
  let made = {
    title: 'Our year',
    /** Its photos, with what is written for each. */
    photos: new Map<Name, string[]>(
      inner()
        .flatMap(photosOn)
        .map((name) => [name, []]),
    ),
    /** What is written for several. */
    shared: new Set<string>(),
  };
  // The account as it was before the last edit that changed the pages, or undefined while there is
  // nothing to undo.
  let undone: typeof made | undefined;
  // Edits change the map and the set in place, so an account kept for later needs its own.
  const copy = (): typeof made => ({
    ...made,
    photos: new Map([...made.photos].map(([name, captions]) => [name, [...captions]])),
    shared: new Set(made.shared),
  });
  // Counts up through captions and titles alike, so no two texts written in a play are equal and a
  // lost one can be named.
  let written = 0;

  /** What the app asks is answered at random; nothing may have happened before. */
  let hasAgreed = false;
  let before = design();
  jest.spyOn(alerts, 'BMAlert').mockImplementation((_title, _message, buttons) => {
    expect(design().pages).toBe(before.pages);
    const answer = pick(buttons ?? [{ text: 'OK' }]);
    // A button that has something to do counts as consent; one without is a refusal, after which
    // no photo may be gone.
    hasAgreed ||= !!answer.onPress;
    answer.onPress?.();
  });

  const target = () => {
    const page = fixed + random(inner().length);
    return [page, random(Math.max(1, design().pages[page]!.frameImageMap.length))] as const;
  };
  const photoAt = (page: number, frame: number): Name | undefined => {
    const { frameImageMap, images } = design().pages[page]!;
    const image = images[frameImageMap[frame]?.imageIdx ?? -1];
    return image && isRealImage(image) ? nameOf(image) : undefined;
  };
  /** Photos leave the book by the customer's wish, and what is written for them may. */
  const leave = (names: readonly Name[], page: PageRecord) => {
    // Called after the edit: `page` is the page as it was, while `inner` reads the book as it is
    // now. A shared caption is forgotten only if no page has it any more; otherwise `check` goes
    // on asking for it.
    for (const name of names) made.photos.delete(name);
    const left = new Set(inner().flatMap(captionsOn));
    for (const caption of captionsOn(page)) if (!left.has(caption)) made.shared.delete(caption);
  };
  const drop = async (page: number, frame: number, isOnFrame: boolean) => {
    const photo = makePhoto();
    dispatch(designStructure.adjustDesign({ photos: [...design().photos, photo] }));
    const event = {
      draggedOver: true,
      arguments: { type: 'TrayPhoto', uri: photo.image!.uri, frameIndex: -1 },
    } as unknown as DragEvent['nativeEvent'];
    if (isOnFrame) onDroppedOnPhotoFrame(editor, page, frame, event);
    else onDroppedOnPage(editor, page, event);
    // The handlers' work is not awaited, as nothing here takes a promise from them. Twenty turns
    // let it finish, which holds only while it waits for no real timer.
    for (let turn = 0; turn < 20; turn++) await Promise.resolve();
    return Number(photo.pid);
  };
  const save = () => dispatch(sendDesignToBackend(design()));
  const open = async () => {
    const { customerDesignId } = (await save())!;
    // With the drafts cleared, the book has to come from what the shop has saved.
    dispatch(draft.clear());
    await dispatch(
      loadCustomerDesign({ customerDesignId: customerDesignId!, reorder: false, productTypeId }),
    );
  };

  // Each edit acts on the store and notes in `made` what must follow from it. Those that only move
  // things leave the account alone, as does an edit that returns early. A new one has to keep to
  // this, or `check` fails over a gap in the account.
  const edits: Record<string, () => unknown> = {
    'exchange pages': () => dispatch(exchangeBookPages(target()[0], target()[0])),
    'swap photos': () => dispatch(swapPhotos(...target(), ...target())),
    'move to a page': async () => {
      const [page, frame] = target();
      await dispatch(movePhotoToPage(page, frame, target()[0]));
    },
    'move between pages': async () => {
      const [page, frame] = target();
      // The `+ 1` allows the place behind the last inner page: with 20 of them from page 2 on, 2
      // to 22.
      await dispatch(movePhotoBetweenPages(page, frame, fixed + random(inner().length + 1)));
    },
    'add a page': () => dispatch(addBookPage(fixed + random(inner().length + 1))),
    async 'remove a photo'() {
      const [pageIndex, frame] = target();
      const page = design().pages[pageIndex]!;
      const name = photoAt(pageIndex, frame);
      // At least two photos stay in the book. A removal that comes to nothing resolves to a falsy
      // value and leaves the account as it is.
      if (made.photos.size < 3 || !(await dispatch(removeFromBook(pageIndex, frame)))) return;
      if (name) leave([name], page);
    },
    async 'remove a page'() {
      const [pageIndex] = target();
      const page = design().pages[pageIndex]!;
      const names = photosOn(page);
      if (made.photos.size - names.length < 2) return;
      if (await dispatch(removeFromBook(pageIndex, -1))) leave(names, page);
    },
    'step the layout': () => dispatch(stepPageLayout(target()[0], random(2) ? 1 : -1)),
    'choose a layout'() {
      const [pageIndex] = target();
      const page = design().pages[pageIndex]!;
      if (!page.layout) return;
      // `onLayoutSelect` is given no page: it works on the one the editor's data points to, so
      // this comes first.
      editor.edit({ pageIndex });
      const layouts = isLayflat
        ? generateSchemaLayouts(page.format, page).layouts
        : generatePhotobookLayouts(design().format!.formatObject, 'inner');
      const withTexts = layouts.filter((layout) => getLayoutTextFramesCount(layout) > 0);
      onLayoutSelect(editor, pick(random(2) ? withTexts : layouts));
      const shown = new Set(inner().flatMap(photosOn));
      // A smaller layout may put photos out of the book, but only with consent. Without it they
      // stay in the account, and `check` fails if they are gone.
      if (hasAgreed) {
        leave(
          photosOn(page).filter((name) => !shown.has(name)),
          page,
        );
      }
    },
    'print all captions': () => dispatch(fixLostCaptions()),
    'one layout for all'() {
      const page = pick(inner());
      if (isLayflat || !page.layout?.name) return;
      editor.edit({ pageIndex: design().pages.indexOf(page) });
      const layouts = generatePhotobookLayouts(design().format!.formatObject, 'inner');
      const layout = layouts.find(({ name }) => name === page.layout?.name);
      if (layout) dispatch(applyLayoutToAllExistingPagesAction(layout));
    },
    'write a caption'() {
      const [pageIndex] = target();
      const page = design().pages[pageIndex]!;
      const textFrameIndex = random(page.frameTextMap.length);
      const text = readPage(page)[textFrameIndex];
      // `readPage` gives one entry even for a page without text frames, for its hidden captions;
      // the second condition keeps a caption from being written there.
      if (!text?.photos.length || page.frameTextMap.length === 0) return;
      editor.edit({ pageIndex, textFrameIndex });
      const caption = `Caption ${++written}`;
      setCaption(editor, caption);
      // The new caption replaces all that the text said, for its photos and for the spread. It is
      // noted as shared even if it has one photo; `check` then hands it to that photo.
      for (const name of text.photos) made.photos.set(name, []);
      for (const old of text.captions) made.shared.delete(old);
      made.shared.add(caption);
    },
    async 'drop a new photo'() {
      const [pageIndex, frame] = target();
      const old = photoAt(pageIndex, frame);
      const isOnFrame = random(2) === 0;
      const name = await drop(pageIndex, frame, isOnFrame);
      if (!inner().flatMap(photosOn).includes(name)) return;
      // In a frame that was taken it also takes over what was written for the other.
      made.photos.set(name, (isOnFrame && old && made.photos.get(old)) || []);
      if (isOnFrame && old) made.photos.delete(old);
    },
    async 'add photos'() {
      const added = [makePhoto(), makePhoto()];
      const chosen = [...includedPhotosSelector(getState()), ...added];
      dispatch(storagePhotoSelection.setPhotos(chosen));
      await dispatch(applySelectionToBookPages());
      for (const { pid } of added) made.photos.set(Number(pid), []);
    },
    async 'choose a photo no more'() {
      const page = pick(inner());
      const [name] = photosOn(page);
      if (!name || made.photos.size < 3) return;
      const chosen = includedPhotosSelector(getState()).filter(({ pid }) => Number(pid) !== name);
      dispatch(storagePhotoSelection.setPhotos(chosen));
      if (await dispatch(applySelectionToBookPages())) leave([name], page);
    },
    'lay out the cover'() {
      const [cover] = design().pages;
      editor.edit({ pageIndex: 0 });
      const photos = photosToDesignImages(design().photos);
      const layouts = isLayflat
        ? generateSchemaLayouts(cover!.format, cover).layouts
        : getValidLayoutsForPage(design().format!.formatObject, cover!, photos);
      onLayoutSelect(editor, pick(layouts));
    },
    async 'drop a photo on the cover'() {
      editor.edit({ pageIndex: 0 });
      await drop(0, random(design().pages[0]!.frameImageMap.length), true);
    },
    'write the title'() {
      editor.edit({ pageIndex: 0, textFrameIndex: 0 });
      if (design().pages[0]!.frameTextMap.length === 0) return;
      made.title = `Title ${++written}`;
      updateTextTypingFrameTextMap(editor, { content: made.title });
      applyTextTypingChanges(editor);
    },
    async 'open it again'() {
      await open();
      if (!isLayflat) return;
      // The shop keeps what a spread shows.
      for (const page of inner()) {
        // From here on captions belong to the spread and not to single photos, so each photo's own
        // list is emptied.
        for (const { captions, photos } of readPage(page)) {
          for (const caption of captions) made.shared.add(caption);
          for (const name of photos) made.photos.set(name, []);
        }
      }
      const left = new Set(inner().flatMap(captionsOn));
      for (const caption of made.shared) if (!left.has(caption)) made.shared.delete(caption);
    },
  };

  // Each photo and caption of the account must be in the book; more may be there, as an edit can
  // bring back what a layout had hidden. The check also updates the account, so it has to run
  // after every step and before the next edit.
  function check() {
    const pages = inner();
    const shown = new Set(pages.flatMap(photosOn));
    expect([...made.photos.keys()].filter((name) => !shown.has(name))).toEqual([]);
    const texts = pages.flatMap(readPage);
    const all = new Set(texts.flatMap(({ captions }) => captions));
    expect([...made.shared].filter((caption) => !all.has(caption))).toEqual([]);
    for (const { captions, photos } of texts) {
      const known = photos.flatMap((name) => made.photos.get(name) ?? []);
      expect(captions).toEqual(expect.arrayContaining(known));
      // What remains cannot be traced to a photo here, so it must be shared already, unless a
      // photo has just come back and brought it.
      const others = captions.filter((caption) => !known.includes(caption));
      // One that a smaller layout had left out is back, with its words.
      const back = photos.filter((name) => !made.photos.has(name));
      for (const name of back) made.photos.set(name, []);
      if (photos.length === 1) {
        // Alone with its text, a photo settles whose words they are. If 'Caption 5' was shared by
        // two photos and now stands with one, it becomes that photo's own and must follow it from
        // now on.
        made.photos.set(photos[0]!, captions);
        for (const caption of captions) made.shared.delete(caption);
      } else if (back.length > 0) {
        for (const caption of others) made.shared.add(caption);
      } else expect([...made.shared]).toEqual(expect.arrayContaining(others));
    }
    const [cover] = design().pages;
    expect(cover!.frameTextMap.map(({ content }) => content)).toContain(made.title);
    expect(photosOn(cover!)).not.toEqual([]);
  }

  const writing = ['choose a layout', 'write a caption'];
  const names = [...Object.keys(edits), ...writing, 'swap photos', 'move to a page'];
  const log: string[] = [];
  try {
    for (let step = 0; step < STEPS; step++) {
      const isBegun = step >= WRITING_STEPS;
      // In the first 15 steps the book is only laid out and written in. After them one step in
      // eight is an undo.
      const name = isBegun && random(8) === 0 ? 'undo' : pick(isBegun ? names : writing);
      log.push(name);
      hasAgreed = false;
      before = design();
      if (name === 'undo') {
        dispatch(designStructure.undo());
        if (undone) made = undone;
        // A second undo in a row is expected to change nothing, so both accounts now say the same.
        // The copy keeps later edits from changing them together.
        undone &&= copy();
      } else {
        const old = copy();
        await edits[name]!();
        // Opening the book leaves nothing to undo. Other edits count only if they replaced the
        // pages; one that did nothing must leave the earlier undo in place.
        if (name === 'open it again') undone = undefined;
        else if (design().pages !== before.pages) undone = old;
      }
      check();
    }

    log.push('save and open');
    const content = () =>
      inner().flatMap((page) => {
        // A layflat page without text frames is compared by its photos alone, as its hidden
        // captions are not kept.
        const texts = getTextFrames(page).length > 0 || !isLayflat ? readPage(page) : [];
        return photosOn(page).length > 0 ? [[photosOn(page), texts]] : [];
      });
    const saved = content();
    await open();
    expect(content()).toEqual(saved);
    await save();
    // A save, an opening and another save must give the same structure down to its last field, so
    // that a book does not drift a little each time it is opened.
    const first = kept();
    await open();
    await save();
    expect(kept()).toEqual(first);
  } catch (failure) {
    throw new Error(`Book ${seed}: ${log.join(', ')}: ${(failure as Error).message}`, {
      cause: failure,
    });
  }
}

afterEach(() => jest.restoreAllMocks());

test(`${PLAYS.length} books keep their photos and captions, whatever is done to them`, async () => {
  // One after another, since the spy on the alerts answers for the latest play only.
  for (const seed of PLAYS) await play(seed);
}, 3_600_000);
