/*
 * Runs the photo selection against a fake shop and checks the list of chosen photos in the store
 * after each step. The tests fill the selection, dispatch the thunks that add or remove photos one
 * by one, by the day, by the picker or by the folder, and read the numbers of the photos back in
 * order. Other cases place a selection on the pages of a calendar and sort photos by time. A photo
 * with a higher number is the newer one, on which the expected orders rest.
 */
import type { SourcePhoto } from '../../design/structure/record/SourcePhoto';
import { makePhoto } from '../../design/structure/testing/makeBook';
import * as alerts from '../../platform/alert';
import * as designStructure from '../../state/designStructure';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { openFakeShop } from '../testing/openFakeShop';
import { applySelectionToDesignPhotos } from './applySelectionToDesign';
import {
  chooseAddedPhotos,
  deselectPhotosOnSelectScreen,
  selectAllPhotosOnSelectScreen,
  setPhotosOnSelectScreen,
} from './selectAllPhotos';
import { sortPhotosByTimestamp, sortPhotosChronologically } from './sortPhotos';
import { togglePhoto, togglePhotos } from './togglePhotos';

const shots = (first: number, count: number) =>
  Array.from({ length: count }, (_, index) => makePhoto(first + index));

/** Of a card, for which one can choose 200 photos. */
function open(selection: SourcePhoto[] = []) {
  // The limit of 200 depends on the product type, so that is set before photos are chosen. The six
  // characters cut off below stand before the number in the uri of a made photo; a uri of another
  // form, such as '/gallery/7', comes out as NaN, and tests with such a photo look only at the
  // length or at another place.
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(designStructure.setData({ productTypeId: 4 }));
  store.dispatch(storagePhotoSelection.setPhotos(selection));
  const chosen = () =>
    store.getState().storagePhotoSelection.photos.map(({ image }) => Number(image?.uri?.slice(6)));
  return { dispatch: store.dispatch, chosen };
}

/**
 * Silences the alert and returns the spy, so that a test can count the calls and read their texts.
 */
const alert = () => jest.spyOn(alerts, 'BMAlert').mockImplementation(() => {});

afterEach(() => jest.restoreAllMocks());

// Photos 140 to 149 are chosen already, which leaves 80 new ones for 50 free places. The newest 50
// win, 229 down to 180, and stand before the old ones, whose order is kept.
test('"select all" adds the newest photos that there is room for, before the others', async () => {
  const { dispatch, chosen } = open(shots(0, 150));
  dispatch(setPhotosOnSelectScreen(shots(140, 90)));
  await dispatch(selectAllPhotosOnSelectScreen());
  expect(chosen()).toEqual([
    ...Array.from({ length: 50 }, (_, index) => 229 - index),
    ...Array.from({ length: 150 }, (_, index) => index),
  ]);
});

// Each expected string has one entry for each of the 14 pages: the cover, twelve months and the
// back, with a dash for a page without a photo. Of fifteen photos only thirteen find a place.
test.each([
  ['twelve photos: the first is on the cover, too', 12, '0 0 1 2 3 4 5 6 7 8 9 10 11 -'],
  ['more than there are months: none is on the back', 15, '0 1 2 3 4 5 6 7 8 9 10 11 12 -'],
  ['fewer: the last months are empty', 11, '0 1 2 3 4 5 6 7 8 9 10 - - -'],
])('a wall calendar with %s', async (_name, count, expected) => {
  const { dispatch, getState } = openFakeShop(() => 'offline').store;
  const sample = { uri: '', isSample: true };
  const pages = Array.from({ length: 14 }, (_, uuid) => ({
    uuid: String(uuid),
    images: [sample],
    frameImageMap: [{ imageIdx: 0 }],
    frameTextMap: [],
    layout: { frames: [{ type: 'image', left: 0, top: 0, width: 9, height: 9 }] },
  }));
  dispatch(designStructure.setData({ productTypeId: 52, pages } as never));
  dispatch(storagePhotoSelection.setPhotos(shots(0, count)));
  await dispatch(applySelectionToDesignPhotos(null, null, undefined, true));
  const shown = getState().designStructure.pages.map(({ images }) => images[0]?.uri?.slice(6));
  expect(shown.map((photo) => photo || '-').join(' ')).toBe(expected);
});

// The picker shows 200 to 499, of which 200 to 249 are chosen. The first call leaves 0 to 199, now
// the newest first. The second finds none of the picker's photos among them and so empties the
// selection.
test('"deselect all" takes out the photos shown, and everything only when none of them is chosen', () => {
  const { dispatch, chosen } = open(shots(0, 250));
  dispatch(setPhotosOnSelectScreen(shots(200, 300)));
  dispatch(deselectPhotosOnSelectScreen());
  expect(chosen()).toEqual(Array.from({ length: 200 }, (_, index) => 199 - index));
  dispatch(deselectPhotosOnSelectScreen());
  expect(chosen()).toEqual([]);
});

// Photo 7 counts as chosen through the `sourcePhotoId` of the one that came back, so only 6 is
// added and there are two, not three. Deselecting finds it in the same way.
test('"select all" takes a photo that came back from a design for the one on the phone', async () => {
  const back: SourcePhoto = { image: { uri: '/gallery/7' }, sourcePhotoId: 'photo-7' };
  const { dispatch, chosen } = open([back]);
  dispatch(setPhotosOnSelectScreen(shots(6, 2)));
  await dispatch(selectAllPhotosOnSelectScreen());
  expect(chosen()).toHaveLength(2);
  dispatch(deselectPhotosOnSelectScreen());
  expect(chosen()).toEqual([]);
});

// One photo and 199 more make the selection full, so photo 1 is refused. Toggling 7 takes out the
// one that came back from a design, and the place that this frees goes to photo 1, at the end.
test('no photo too many; one that came back from a design is the one on the phone', async () => {
  const shown = alert();
  const back: SourcePhoto = { image: { uri: '/gallery/7' }, sourcePhotoId: 'photo-7' };
  const { dispatch, chosen } = open([back, ...shots(100, 199)]);
  expect(await dispatch(togglePhoto(makePhoto(1)))).toBe(false);
  expect(shown).toHaveBeenCalledTimes(1);
  expect(shown.mock.calls[0]![1]).toContain('200');
  await dispatch(togglePhoto(makePhoto(7)));
  expect(chosen()).toHaveLength(199);
  await dispatch(togglePhoto(makePhoto(1)));
  expect(chosen().at(-1)).toBe(1);
});

// The second call offers 130 photos, 24 of them chosen already. There is room for 78 more, up to
// 102, and as some are left over the customer is told, once.
test('a poster that was saved with a limit of one page takes a photo for each of its places', async () => {
  const { dispatch, chosen } = open();
  const pageCountLimit = { min: 1, max: 1, increment: 1 };
  dispatch(designStructure.setData({ productTypeId: 136, pageCountLimit }));
  const told = alert();
  await dispatch(chooseAddedPhotos(shots(0, 24)));
  expect(chosen()).toHaveLength(24);
  expect(told).not.toHaveBeenCalled();
  await dispatch(chooseAddedPhotos(shots(0, 130)));
  expect(chosen()).toHaveLength(102);
  expect(told.mock.calls.map(([title]) => title)).toEqual(['102 photos selected']);
});

// The reversed lists arrive with the newest first; photos are put in order of time within each
// addition, not across the whole selection.
test('folders that are added one after the other stand in that order, each from its first photo on', async () => {
  const { dispatch, chosen } = open();
  await dispatch(chooseAddedPhotos(shots(1, 3).reverse()));
  await dispatch(chooseAddedPhotos(shots(4, 2)));
  dispatch(togglePhotos(shots(6, 2).reverse(), false));
  expect(chosen()).toEqual([1, 2, 3, 4, 5, 6, 7]);
});

test('a day is chosen whole, without doubles, and taken out whole', () => {
  const { dispatch, chosen } = open(shots(2, 1));
  dispatch(togglePhotos(shots(1, 3), false));
  expect(chosen()).toEqual([2, 1, 3]);
  dispatch(togglePhotos(shots(1, 2), true));
  expect(chosen()).toEqual([3]);
});

// The ids are compared as numbers: as text, '12' would come before '9'. Only the chronological
// order looks at ids; the other one leaves equal times as they came, 12 before 9. Photo 'x' has no
// timestamp at all and therefore keeps the first place.
test('photos in the order of their time: an unknown one is the oldest, and ids decide a tie', () => {
  const photo = (pictureId: string, timestamp?: number | null) => ({ pictureId, timestamp });
  const photos = [photo('12', 5), photo('9', 5), photo('new', 8), photo('old', null)];
  const idsOf = (list: SourcePhoto[]) => list.map(({ pictureId }) => pictureId);
  expect(idsOf(sortPhotosChronologically(photos))).toEqual(['old', '9', '12', 'new']);
  expect(idsOf(sortPhotosByTimestamp(photos))).toEqual(['new', '12', '9', 'old']);
  expect(idsOf(sortPhotosByTimestamp([photo('x'), ...photos], true))[0]).toBe('x');
});
