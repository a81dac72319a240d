/*
 * Runs the location queue over a small book with a faked geocoder and a faked clock, and reads the
 * outcome from the texts on the pages. Each photo's latitude encodes its town, so the fake can
 * answer from the address requested. The number of requests is checked along with the texts, since
 * it shows what was retried, remembered or held back.
 */
import { updatePageFrameText } from '../../design/structure/pages/updateFrameText';
import { photoToDesignImage } from '../../design/structure/record/images';
import { makeBook, makePhoto } from '../../design/structure/testing/makeBook';
import { openEmptyDesign } from '../../design/structure/testing/openEmptyDesign';
import { MINUTE } from '../../helpers/timeUnits';
import { http } from '../../platform/http';
import * as designStructure from '../../state/designStructure';
import { openShopWith } from '../testing/openShopWith';
import { startPhotoLocationQueue } from './photoLocationQueue';

const TOWNS = ['Oslo', 'Bergen', 'Tromsø', 'Bodø'];

/**
 * Photo 1 lies at latitude 61, and 61 - 60 leads the geocoder below back to TOWNS[1], Bergen.
 */
const placed = (index: number) => ({
  ...makePhoto(index),
  location: { latitude: 60 + index, longitude: 10 },
});

const text = { type: 'text' as const, left: 0, top: 0, width: 20, height: 7 };
/**
 * Three lines of text, of which the tests expect the middle one to take the town.
 */
const dateLocationAndCaption = {
  layout: { name: 'inner-custom-layout-normal', frames: [text, text, text] },
  frameTextMap: [{}, {}, {}],
};

/** A book of photos from these towns, one a page; the last page has a line of its own for its place. */
function openBook(productTypeId = 80) {
  openEmptyDesign();
  const book = makeBook(TOWNS.map(() => 1));
  const photos = TOWNS.map((_town, index) => placed(index));
  const { store } = openShopWith({});
  const pages = book.pages.map((page, index) => {
    // Two covers come before the inner pages, so photos 0 to 3 stand on pages 2 to 5.
    const photo = photos[index - 2];
    if (!photo) return page;
    const filled = { ...page, images: [photoToDesignImage(photo)] };
    return index === 5 ? { ...filled, ...dateLocationAndCaption } : filled;
  });
  // Somebody wrote a caption, and somebody took one away.
  pages[3] = updatePageFrameText(pages[3]!, 0, { content: 'In the rain' });
  store.dispatch(designStructure.setData({ ...book, format: null, productTypeId, pages, photos }));
  const texts = () =>
    store
      .getState()
      .designStructure.pages.slice(2, 6)
      .map(({ frameTextMap }) => frameTextMap.map(({ content }) => content ?? '').join('|'));
  return { store, texts };
}

/** What the geocoder says to each request; by default, the town at that latitude. */
function geocode(answers: Record<number, object | Error> = {}) {
  let asked = 0;
  jest.spyOn(http, 'request').mockImplementation(async (url) => {
    const answer = answers[asked++];
    if (answer instanceof Error) throw answer;
    const long_name = TOWNS[Number(/latlng=(\d+)/.exec(String(url))?.[1]) - 60]!;
    const locality = { long_name, short_name: long_name, types: ['locality'] };
    const json = answer ?? { status: 'OK', results: [{ address_components: [locality] }] };
    return { json: async () => json } as Response;
  });
  return () => asked;
}

// The queue measures its pauses with the clock, so the tests must be able to move it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

async function run(store: ReturnType<typeof openBook>['store']) {
  // Not awaited yet: a failed request waits on a timer, which would never fire if the clock stood
  // still.
  const end = store.dispatch(startPhotoLocationQueue());
  await jest.advanceTimersByTimeAsync(2000);
  await end;
}

test('pages name the place of their photo, unless somebody wrote something else', async () => {
  const { store, texts } = openBook();
  // Requests 1 and 3, for Bergen and Bodø, fail and go to the end of the queue. They succeed as
  // requests 4 and 5, which makes 6.
  const asked = geocode({ 1: new Error('cut'), 3: new Error('cut') });
  await run(store);
  expect(asked()).toBe(6);
  expect(texts()).toEqual(['Oslo', 'In the rain', 'Tromsø', '|Bodø|']);

  // The photo made room for another one, and one caption was not wanted.
  const { pages } = store.getState().designStructure;
  const changed = [...pages];
  changed[2] = { ...pages[2]!, images: [photoToDesignImage(placed(1))] };
  changed[4] = updatePageFrameText(pages[4]!, 0, { content: '' });
  store.dispatch(designStructure.setPages(changed));
  await run(store);
  expect(texts()).toEqual(['Bergen', 'In the rain', '', '|Bodø|']);
  // Still 6, as the places found in the first run are remembered.
  expect(asked()).toBe(6);
});

test('the texts of other products are left alone', async () => {
  const { store, texts } = openBook(4);
  geocode();
  const before = texts();
  await run(store);
  expect(texts()).toEqual(before);
});

test('a geocoder that wants a pause gets one', async () => {
  const { store, texts } = openBook();
  const asked = geocode({ 1: { status: 'OVER_QUERY_LIMIT', results: [] } });
  const before = texts();
  await run(store);
  await run(store);
  // Oslo was found, then the second request was refused and the queue dropped. The second run
  // falls within the minute and asks nothing.
  expect(asked()).toBe(2);
  // Even Oslo is not written yet, because a run that was cut short leaves the pages alone.
  expect(texts()).toEqual(before);
  await jest.advanceTimersByTimeAsync(MINUTE);
  await run(store);
  // Oslo is known by now, so three more requests follow the first two.
  expect(asked()).toBe(5);
  expect(texts()[0]).toBe('Oslo');
});
