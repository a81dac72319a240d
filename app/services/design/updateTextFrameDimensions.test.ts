/*
 * Checks that text frames follow the measured size of their texts, through a real store and fake
 * timers. Measurements are reported in pixels at a scale of 2 per millimetre, so a width of 120
 * should give a frame of 60. The reports and their timer belong to the tested module and not to
 * the store, so each test has to let them run out or flush them.
 */
import { configureStore } from '@reduxjs/toolkit';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import * as designStructure from '../../state/designStructure';
import { setPage } from '../../state/designStructure';
import { EditorMode } from '../../state/editor';
import { rootReducer } from '../../state/rootReducer';
import { addTextFrame } from './addTextFrame';
import { fitMeasuredTexts, updateTextFrameDimensions } from './updateTextFrameDimensions';

const format = { visible_width: 200, visible_height: 200, bleed: 3, printSafetyMargin: 1.2 };
/**
 * Two text frames of 80 by 20 and no images, so a text's index is also its index in
 * `layout.frames`.
 */
const page = {
  uuid: 'first',
  type: 'inner',
  format,
  images: [],
  frameImageMap: [],
  frameTextMap: ['one', 'two'].map((content) => ({ content, horizontalAlignment: 'left' })),
  layout: {
    frames: [0, 50].map((top) => ({ type: 'text', left: 0, top, width: 80, height: 20 })),
  },
} as unknown as PageRecord;

function openPages() {
  const store = configureStore({ reducer: rootReducer });
  store.dispatch(designStructure.setData({ pages: [page, { ...page, uuid: 'second' }] }));
  const frame = (pageIndex: number, index: number) =>
    store.getState().designStructure.pages[pageIndex]?.layout?.frames[index];
  return { store, frame };
}

beforeEach(() => {
  jest.useFakeTimers();
});
afterEach(() => {
  jest.useRealTimers();
});

test('a text and the frame that grew with it are undone together', () => {
  const { store, frame } = openPages();
  const typed = { ...page, frameTextMap: [{ content: 'one and a half' }, { content: 'two' }] };
  store.dispatch(setPage(0, typed));
  store.dispatch(updateTextFrameDimensions(0, 0, { width: 200, height: 40 }, 2));
  // The frame changes only after the settling time, here 500 ms.
  jest.advanceTimersByTime(500);
  expect(frame(0, 0)).toMatchObject({ width: 100 });
  store.dispatch(designStructure.undo());
  // One undo takes back the typing and the resize, down to the very same page object.
  expect(store.getState().designStructure.pages[0]).toBe(page);
});

test('frames follow their texts together, and not the noise', () => {
  const { store, frame } = openPages();
  const before = store.getState().designStructure;
  const report = (pageIndex: number, index: number, width: number, height: number) =>
    store.dispatch(updateTextFrameDimensions(pageIndex, index, { width, height }, 2));
  // At scale 2 this is 80.2 by 20.1, only 0.2 and 0.1 away from 80 by 20 and so below the noise
  // limit of 0.25.
  report(0, 0, 160.4, 40.2);
  // There is no tenth text on this page, and no eighth page below: both reports have to be dropped
  // quietly.
  report(1, 9, 100, 40);
  report(7, 0, 100, 40);
  jest.advanceTimersByTime(500);
  expect(store.getState().designStructure).toBe(before);

  report(0, 0, 120, 40);
  jest.advanceTimersByTime(400);
  // The second report restarts the wait at 400 ms, so both frames change at 900 ms and not at 500.
  report(0, 1, 100, 30);
  jest.advanceTimersByTime(499);
  expect(store.getState().designStructure).toBe(before);
  jest.advanceTimersByTime(1);
  expect([frame(0, 0), frame(0, 1)]).toMatchObject([{ width: 60 }, { width: 50, height: 15 }]);
  expect(store.getState().designStructure.pages[1]).toBe(before.pages[1]);

  // Typed and deleted again before the frame could follow.
  report(0, 0, 180, 40);
  // Reports are applied in order: the frame would be 90 wide after the first and is 60 again after
  // this one.
  report(0, 0, 120, 40);
  jest.advanceTimersByTime(500);
  expect(frame(0, 0)).toMatchObject({ left: 0, width: 60 });
});

test('a frame follows its text at once when the design is left, and wherever its page has gone', () => {
  const { store, frame } = openPages();
  const report = (pageIndex: number, width: number) =>
    store.dispatch(updateTextFrameDimensions(pageIndex, 0, { width, height: 40 }, 2));
  report(1, 120);
  store.dispatch(designStructure.swapPages(1, 0));
  // No timer has run yet. The page reported as the second is now the first, and its frame is the
  // one that shrinks.
  store.dispatch(fitMeasuredTexts());
  expect([frame(0, 0), frame(1, 0)]).toMatchObject([{ width: 60 }, { width: 80 }]);

  report(0, 100);
  store.dispatch(designStructure.resetState());
  store.dispatch(designStructure.setData({ pages: [{ ...page, uuid: 'of another design' }] }));
  // The late timer finds no page with the remembered identity, so the new design's frame stays 80
  // wide.
  jest.runAllTimers();
  expect(frame(0, 0)?.width).toBe(80);
});

test('a new text opens for typing', () => {
  const { store, frame } = openPages();
  store.dispatch(addTextFrame(1));
  expect(frame(1, 2)).toMatchObject({ type: 'text', height: 10 });
  expect(store.getState().editor).toMatchObject({
    mode: EditorMode.TEXT_TYPING,
    textFrameIndex: 2,
    addedTextFrameIndex: 2,
  });
});
