import { addPhoto } from '../../shop/designs/photos';
import { topics } from '../../shop/topics';
import { generatePhotobookLayouts } from '../design/layouts/generatePhotobookLayouts';
import { generateSchemaLayouts } from '../design/layouts/generateSchemaLayouts';
import { getCaption } from '../design/structure/pages/carryTexts';
import type { DesignImage, PageRecord } from '../design/structure/record/DesignStructure';
import { isRealImage } from '../design/structure/record/images';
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
import { setCaption } from '../screens/photobookEditor/text/textOperations';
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

jest.mock('../helpers/delay', () => ({ delay: () => Promise.resolve() }));

const PLAYS = seeds(40, 2000);
const STEPS = 20;
const FIXED = 2;
const LAYFLAT = 106;

/** A photo's name: its number in the gallery. */
type Name = number;

/** Pages, the gallery and the shop each have a record of their own. */
const nameOf = (image: DesignImage): Name => Number(/\b1\d{5}\b/.exec(namesOfPhoto(image).join()));
const photosOn = (page: PageRecord): Name[] => page.images.filter(isRealImage).map(nameOf);
/** Where the layout has no room for them, the photos know them still. */
const captionsOn = (page: PageRecord) =>
  (getCaption(page) || page.frameTextMap.length > 0
    ? (getCaption(page) ?? '').split(' · ')
    : page.images.map(({ caption }) => caption ?? '')
  ).filter(Boolean);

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
  const inner = () => design().pages.slice(fixed, -fixed);
  const editor: PhotobookEditor = {
    dispatch,
    getState,
    edit: (change) => dispatch(photobookEditor.setData(change)),
    setState() {},
    showBadge() {},
    tellRemoved() {},
  };

  /** The photos that must be in the book, with what is written for them. */
  let made = new Map<Name, string[]>(
    inner()
      .flatMap(photosOn)
      .map((name) => [name, []]),
  );
  let undone: typeof made | undefined;
  const copy = () => new Map([...made].map(([name, captions]) => [name, [...captions]]));
  let written = 0;

  /** What the app asks is answered at random; nothing may have happened before. */
  let hasAgreed = false;
  let before = design();
  jest.spyOn(alerts, 'BMAlert').mockImplementation((_title, _message, buttons) => {
    expect(design().pages).toBe(before.pages);
    const answer = pick(buttons ?? [{ text: 'OK' }]);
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
  /** A photo leaves the book by the customer's wish; the only words of its page are left to the others. */
  const leave = (name: Name, others: Name[]) => {
    const captions = made.get(name) ?? [];
    made.delete(name);
    const [heir] = others;
    if (heir && others.every((other) => !made.get(other)?.length)) made.set(heir, captions);
  };

  const edits: Record<string, () => unknown> = {
    'exchange pages': () => dispatch(exchangeBookPages(target()[0], target()[0])),
    'swap photos': () => dispatch(swapPhotos(...target(), ...target())),
    'move to a page': async () => {
      const [page, frame] = target();
      await dispatch(movePhotoToPage(page, frame, target()[0]));
    },
    'move between pages': async () => {
      const [page, frame] = target();
      await dispatch(movePhotoBetweenPages(page, frame, fixed + random(inner().length + 1)));
    },
    'add a page': () => dispatch(addBookPage(fixed + random(inner().length + 1))),
    async 'remove a photo'() {
      const [page, frame] = target();
      const name = photoAt(page, frame);
      const others = photosOn(design().pages[page]!).filter((other) => other !== name);
      if (made.size < 3 || !(await dispatch(removeFromBook(page, frame))) || !name) return;
      leave(name, others);
    },
    async 'remove a page'() {
      const [page] = target();
      const names = photosOn(design().pages[page]!);
      if (made.size - names.length < 2 || !(await dispatch(removeFromBook(page, -1)))) return;
      for (const name of names) made.delete(name);
    },
    'step the layout': () => dispatch(stepPageLayout(target()[0], random(2) ? 1 : -1)),
    'choose a layout'() {
      const [pageIndex] = target();
      const page = design().pages[pageIndex]!;
      if (!page.layout?.name) return;
      editor.edit({ pageIndex });
      const layouts = isLayflat
        ? generateSchemaLayouts(page.format, page).layouts
        : generatePhotobookLayouts(design().format!.formatObject, 'inner');
      onLayoutSelect(editor, pick(layouts));
      const shown = new Set(inner().flatMap(photosOn));
      if (hasAgreed) for (const name of photosOn(page)) if (!shown.has(name)) made.delete(name);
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
      const [first, ...others] = photosOn(page);
      if (isLayflat || !first || page.frameTextMap.length === 0) return;
      editor.edit({ pageIndex, textFrameIndex: 0 });
      const caption = `Caption ${++written}`;
      setCaption(editor, caption);
      made.set(first, [caption]);
      for (const other of others) made.set(other, []);
    },
    async 'drop a new photo'() {
      const photo = makePhoto();
      dispatch(designStructure.adjustDesign({ photos: [...design().photos, photo] }));
      const [page, frame] = target();
      const old = photoAt(page, frame);
      const event = {
        draggedOver: true,
        arguments: { type: 'TrayPhoto', uri: photo.image!.uri, frameIndex: -1 },
      } as unknown as DragEvent['nativeEvent'];
      const isOnFrame = random(2) === 0;
      if (isOnFrame) onDroppedOnPhotoFrame(editor, page, frame, event);
      else onDroppedOnPage(editor, page, event);
      for (let turn = 0; turn < 20; turn++) await Promise.resolve();
      const name = Number(photo.pid);
      if (!inner().flatMap(photosOn).includes(name)) return;
      // In a frame that was taken it also takes over what was written for the other.
      made.set(name, (isOnFrame && old && made.get(old)) || []);
      if (isOnFrame && old) made.delete(old);
    },
    async 'add photos'() {
      const added = [makePhoto(), makePhoto()];
      const chosen = [...includedPhotosSelector(getState()), ...added];
      dispatch(storagePhotoSelection.setPhotos(chosen));
      await dispatch(applySelectionToBookPages());
      for (const { pid } of added) made.set(Number(pid), []);
    },
  };

  function check() {
    const shown = new Map<Name, PageRecord>();
    for (const page of inner()) for (const name of photosOn(page)) shown.set(name, page);
    const lost = [...made.keys()].filter((name) => !shown.has(name));
    expect(lost).toEqual([]);
    for (const [name, page] of shown) {
      // One that a smaller layout had left out is back, with its words.
      if (!made.has(name)) made.set(name, isLayflat ? [] : captionsOn(page));
    }
    if (isLayflat) return;
    for (const page of inner()) {
      const names = photosOn(page);
      if (names.length === 0) continue;
      const own = names.flatMap((name) => made.get(name) ?? []);
      expect([...new Set(captionsOn(page))].sort()).toEqual([...new Set(own)].sort());
    }
  }

  const log: string[] = [];
  try {
    for (let step = 0; step < STEPS; step++) {
      const name = random(8) ? pick(Object.keys(edits)) : 'undo';
      log.push(name);
      hasAgreed = false;
      before = design();
      if (name === 'undo') {
        dispatch(designStructure.undo());
        if (undone) made = undone;
        undone &&= copy();
      } else {
        const old = copy();
        await edits[name]!();
        if (design().pages !== before.pages) undone = old;
      }
      check();
    }

    log.push('save and open');
    const content = () =>
      inner().flatMap((page) => {
        const names = photosOn(page);
        return names.length > 0 ? [[names, isLayflat ? [] : captionsOn(page)]] : [];
      });
    const save = () => dispatch(sendDesignToBackend(design()));
    const saved = content();
    const { customerDesignId } = (await save())!;
    const open = async () => {
      dispatch(draft.clear());
      await dispatch(loadCustomerDesign({ customerDesignId, reorder: false, productTypeId }));
    };
    await open();
    expect(content()).toEqual(saved);
    await save();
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
  for (const seed of PLAYS) await play(seed);
}, 3_600_000);
