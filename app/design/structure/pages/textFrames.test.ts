/*
 * Checks how a new text gets its look and place, and how a text's frame shrinks or grows to the
 * measured text. Both parts build small page records by hand, run them through
 * `addTextFrameAction` or `fitTextFrameToContent`, and read the frame back with `getTextFrames`.
 * Expected numbers are millimetres on a square page.
 */
import type { PageRecord, TextFrameSettings } from '../record/DesignStructure';
import { getTextFrames } from '../record/frames';
import { addTextFrameAction, fitTextFrameToContent } from './textFrames';

const format = { visible_width: 200, visible_height: 200, bleed: 3, printSafetyMargin: 1.2 };
const blank = { format, frameTextMap: [], layout: { frames: [] } } as unknown as PageRecord;
/**
 * Frame and settings are read at the same returned index, so this also checks that both lists grew
 * together.
 */
const add = (page: PageRecord, isCover: boolean, fontSize = 21) => {
  const { newPage, newTextFrameIndex } = addTextFrameAction(page, isCover, fontSize);
  return {
    frame: getTextFrames(newPage)[newTextFrameIndex],
    text: newPage.frameTextMap[newTextFrameIndex],
  };
};

describe('a new text', () => {
  test('looks like those on the page', () => {
    const texts = [
      { fontFamily: 'Pacifico-Regular', fontSize: 30, color: '#111111' },
      { fontFamily: 'OpenSans-Regular', fontSize: 24, color: '#222222' },
      { fontFamily: 'Pacifico-Regular', fontSize: 40, color: '#333333' },
    ];
    const page = {
      ...blank,
      frameTextMap: texts,
      layout: { frames: texts.map(() => ({ type: 'text' })) },
    };
    // All three values are those of the last text on the page; a size that is passed in, 50 below,
    // goes before its 40.
    const text = add(page as PageRecord, false).text;
    expect(text).toMatchObject({ fontFamily: 'Pacifico-Regular', fontSize: 40, color: '#333333' });
    expect(add(page as PageRecord, false, 50).text?.fontSize).toBe(50);
  });

  // The covers differ in where their width comes from. With a margin of 4, the empty one gets 200
  // - 2 * 4 = 192. A media box of 100 at x 10 gives left 14 and width 92. One of 418 is wider than
  // the page, so the title keeps ceil(3 + 1.2) = 5 from each side, which leaves 190.
  test.each([
    [
      'an empty cover',
      blank,
      true,
      { left: 1.2, top: 18, width: 192 },
      { fontSize: 45, color: '#ffffff', fixedWidth: true },
    ],
    [
      'an empty page',
      blank,
      false,
      { left: 4.2, top: 95, height: 10 },
      { fontSize: 21, color: '#000000', fixedWidth: false },
    ],
    [
      'the cover of a spread',
      {
        ...blank,
        groups: { mediabox: [{ name: 'Media Box', x: 10, y: 0, width: 100, height: 9 }] },
      },
      true,
      { left: 14, width: 92 },
      { content: 'Enter text here' },
    ],
    [
      'a cover that is printed with its spine',
      {
        ...blank,
        groups: { mediabox: [{ name: 'Media Box', x: 0, y: 0, width: 418, height: 206 }] },
      },
      true,
      { left: 5, width: 190 },
      {},
    ],
  ])('on %s', (_name, page, isCover, frame, text) => {
    expect(add(page, isCover)).toMatchObject({ frame, text });
  });
});

describe('a frame hugs its text', () => {
  const fitted = (
    text: TextFrameSettings,
    frame: { left: number; top: number; width?: number },
    size = 200,
    fitIntoPage = false,
    forceFixedWidth = false,
    measuredHeight = 10,
  ) => {
    // The image frame comes first on purpose: text 0 is frame 1 of the layout, and the fit must
    // change that one.
    const page = {
      format: { ...format, visible_width: size, visible_height: size },
      frameTextMap: [
        { content: 'Hi', horizontalAlignment: 'left', verticalAlignment: 'top', ...text },
      ],
      layout: { frames: [{ type: 'image' }, { type: 'text', width: 80, height: 20, ...frame }] },
    } as PageRecord;
    // Pixels at scale 2, so the text is 60 wide and, by default, 10 high.
    const measured = { width: 120, height: 2 * measuredHeight };
    const result = fitTextFrameToContent(page, 0, measured, 2, fitIntoPage, forceFixedWidth);
    const { left, top, width, height } = getTextFrames(result)[0]!;
    return [left, top, width, height];
  };

  // The frame of 80 by 20 is 20 too wide and 10 too high. Centred, half of the 20 goes to the
  // left: 50 + 10 = 60.
  test.each<[string, TextFrameSettings, number[]]>([
    ['from its centre', { horizontalAlignment: 'center' }, [60, 50, 60, 10]],
    ['from its right', { horizontalAlignment: 'right' }, [70, 50, 60, 10]],
    [
      'about its middle, as it is drawn, when it has no alignment',
      { horizontalAlignment: undefined, verticalAlignment: undefined },
      [60, 55, 60, 10],
    ],
    ['from below', { verticalAlignment: 'bottom' }, [50, 60, 60, 10]],
    ['in a fixed width', { horizontalAlignment: 'center', fixedWidth: true }, [50, 50, 80, 10]],
    ['not without a text', { content: '' }, [50, 50, 80, 20]],
  ])('%s', (_name, text, expected) => {
    expect(fitted(text, { left: 50, top: 50 })).toEqual(expected);
  });

  test('inside the page', () => {
    // A page of 140 keeps a margin of 10, others 20. The second text may thus start no further
    // right than 200 - 20 - 60 = 120.
    expect(fitted({}, { left: 5, top: 50 }, 140, true)).toEqual([10, 50, 60, 10]);
    expect(fitted({}, { left: 130, top: 50 }, 200, true)).toEqual([120, 50, 60, 10]);
    expect(fitted({}, { left: 50, top: 50 }, 200, false, true)).toEqual([50, 50, 80, 10]);
    // A story beside a photo of a book.
    const middle = { verticalAlignment: 'center' };
    // Centring alone would put the top at 20 + (20 - 100) / 2 = -20. The text keeps its frame's
    // top and grows downwards instead.
    expect(fitted(middle, { left: 50, top: 20 }, 200, false, true, 100)).toEqual([50, 20, 80, 100]);
  });
});
