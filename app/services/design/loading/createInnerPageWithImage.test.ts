/*
 * Checks the inner page built for a single photo: where its frames lie, what its texts say and how
 * the photo is placed. Most tests use a page of 203 by 203 with a bleed of 3, which makes a sheet
 * of 209 by 209. The last two cover what the page depends on: the name of a place, and the
 * question whether a text frame is fixed.
 */
import { isFixedTextFrame } from '../../../design/layouts/isFixedTextFrame';
import type {
  DesignFormat,
  DesignImage,
  LayoutFrame,
} from '../../../design/structure/record/DesignStructure';
import { LayoutType } from '../../../design/structure/record/LayoutType';
import { getPlaceKey, set } from '../../../state/location';
import { openShopWith } from '../../testing/openShopWith';
import { createInnerPageWithImage } from './createInnerPageWithImage';
import { getLocationText } from './getLocationText';

/**
 * Holds just the fields that these tests need, hence the cast.
 */
const formatOf = (width: number, height: number) =>
  ({
    formatObject: {
      paper_format_id: 110,
      inner_page: {
        visible_width: width,
        visible_height: height,
        bleed: 3,
        printSafetyMargin: 1.2,
      },
    },
  }) as DesignFormat;

/**
 * Four to three, and without date, place or caption, so that a test adds only what it is about.
 */
const photo: DesignImage = { uri: 'a', width: 4000, height: 3000 };
const boxesOf = (frames: LayoutFrame[]) =>
  frames.map(({ left, top, width, height }) => [left, top, width, height]);
const framesOf = (
  format: DesignFormat,
  layoutType: Parameters<typeof createInnerPageWithImage>[2]['layoutType'],
  rotation = 0,
) => createInnerPageWithImage(format, photo, { layoutType, rotation }).layout!.frames;

// getLocationText takes no store as an argument but does read places from the state, so a shop has
// to be open before each test.
beforeEach(() => openShopWith({}));

test('date and place stand above the photo, the caption below it', () => {
  // The photo is 150 wide and 112.5 high, so it starts at (203 - 150) / 2 + 3 = 29.5 and (203 -
  // 112.5) / 2 + 3 = 48.25. The upper texts are 7 high and end 3 above it, at 38.25 + 7 = 45.25.
  // The caption starts 3 below it, at 48.25 + 112.5 + 3 = 163.75.
  expect(boxesOf(framesOf(formatOf(203, 203), LayoutType.NORMAL))).toEqual([
    [29.5, 38.25, 23, 7],
    [52.5, 38.25, 127, 7],
    [29.5, 163.75, 150, 35],
    [29.5, 48.25, 150, 112.5],
  ]);
  const turned = framesOf(formatOf(203, 203), LayoutType.NORMAL, 90);
  expect(turned[3]).toMatchObject({ width: 112.5, height: 150 });
  // The upright photo ends at 179.5, so the caption starts at 182.5. Up to the margin only 22.3
  // are left of its usual 35.
  expect(turned[2]).toMatchObject({ height: expect.closeTo(206 - 1.2 - 182.5, 9) });
  // Other sizes take 73 percent of the page's width: 0.73 * 200 = 146.
  expect(framesOf(formatOf(200, 300), LayoutType.NORMAL)[3]!.width).toBeCloseTo(146, 9);
});

test.each([LayoutType.NORMAL, LayoutType.FIT] as const)(
  'an upright photo on a wide page keeps its shape and its texts on the page: %s',
  (type) => {
    // 73 percent of 280 would let the photo be 204.4 high. It would start at 5.8 and push the date
    // up to -4.2, off the sheet, which is why its height is limited.
    for (const { left, top, width, height, type: kind } of framesOf(formatOf(280, 210), type, 90)) {
      if (kind === 'image') expect(width / height).toBeCloseTo(3 / 4, 9);
      expect(Math.min(left, top)).toBeGreaterThanOrEqual(0);
      expect(height).toBeGreaterThan(0);
      // The height of the sheet: 210 and a bleed of 3 on either side.
      expect(top + height).toBeLessThanOrEqual(216);
    }
  },
);

test('the texts say what is known of the photo', () => {
  const image = { ...photo, theDate: new Date('2023-03-05T10:00:00Z'), caption: ' Hello 🎈 ' };
  const textsOf = (showDate: boolean, known: DesignImage) =>
    createInnerPageWithImage(formatOf(203, 203), known, {
      layoutType: LayoutType.NORMAL,
      ...{ showDate, showLocation: true, showCaption: true },
    }).frameTextMap;
  expect(textsOf(true, { ...image, customLocation: 'Home' })).toMatchObject([
    { content: '05 Mar 2023', color: '#7c7c7b', fontSize: 8, horizontalAlignment: 'left' },
    { content: 'Home', hasLocationMark: true, horizontalAlignment: 'right' },
    { content: 'Hello', fontSize: 10, verticalAlignment: 'top' },
  ]);
  // The date is switched off, and this photo has no place although places are to be shown. Both
  // frames keep their entries without content, so the caption stays the third text.
  const [date, location] = textsOf(false, image);
  expect([date!.content, location!.content, location!.hasLocationMark]).toEqual(
    Array(3).fill(undefined),
  );
});

test('a photo turned by a quarter is placed turned', () => {
  const page = createInnerPageWithImage(formatOf(203, 203), photo, {
    layoutType: LayoutType.FULL,
    rotation: 90,
  });
  // Turned, the photo is upright, so its width has to fill the sheet's 209 and its height reaches
  // beyond it.
  expect(page.frameImageMap).toMatchObject([
    { imageIdx: 0, position: { rotationAngle: 90, width: 209 } },
  ]);
  const position = { left: -1, top: -2, width: 300, height: 400, rotationAngle: 180 };
  const kept = createInnerPageWithImage(formatOf(203, 203), photo, {
    layoutType: LayoutType.FULL,
    position,
  });
  // A position that is passed in is used as the same object, not worked out again.
  expect(kept.frameImageMap[0]!.position).toBe(position);
  // Without a photo the page stays empty and gets no layout, even though a layout type is given.
  expect(
    createInnerPageWithImage(formatOf(203, 203), null, { layoutType: LayoutType.FULL }),
  ).toMatchObject({
    layout: null,
    images: [],
  });
});

test('a place is named by the customer, else by the places found before', () => {
  const { store } = openShopWith({});
  const [oslo, inland] = [
    { latitude: 59.9, longitude: 10.75 },
    { latitude: 61, longitude: 9 },
  ];
  store.dispatch(
    set({
      [getPlaceKey(oslo)]: { city: 'Oslo', country: 'Norway' },
      [getPlaceKey(inland)]: { city: ' ', country: 'Norway' },
    }),
  );
  // Keys have seven decimals, so places must be stored and looked up through getPlaceKey; a key
  // written as "59.9,10.75" would not be found.
  expect(Object.keys(store.getState().location)[0]).toBe('59.9000000,10.7500000');
  // The customer's own name wins over the place found. The emoji goes, but the space before it
  // stays.
  expect(getLocationText(oslo, 'Home 🏠')).toBe('Home ');
  // An empty name counts as none, so the place found before is used.
  expect(getLocationText(oslo, '')).toBe('Oslo, Norway');
  // A blank city is left out together with its comma.
  expect(getLocationText(inland)).toBe('Norway');
  expect(getLocationText({ latitude: 1, longitude: 1 })).toBe('');
  expect(getLocationText()).toBe('');
});

// The columns after the name are the frame's name, the product type id, the index of the text and
// the number of texts on the page. In a book the frames have no name, so index and number decide:
// of three texts the first two are fixed and the caption is not. The id may also come as a string.
test.each([
  ['the date of a book page', null, 79, 0, 3, true],
  ['its location', null, '80', '1', 3, true],
  ['its caption', null, 79, 2, 3, false],
  ['a text of another book page', null, 79, 0, 2, false],
  ['a text without a place', null, 79, undefined, 3, false],
  ['a holiday', 'dates_page_cal_holiday_2024-05-01_12', 52, 0, 3, true],
  ['a text on a calendar', 'title', 77, 0, 3, false],
  ['a name on a planner', 'variabletext_family_planner_name_2', 85, 0, 1, true],
  ['a text on a card', 'cal_title', 1, 0, 3, false],
])('%s', (_name, frame, productTypeId, index, count, isFixed) => {
  expect(isFixedTextFrame(frame, productTypeId, index, count)).toBe(isFixed);
});
