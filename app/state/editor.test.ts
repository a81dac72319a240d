/*
 * Checks `editorReducer` by the state it returns: how a tap on a text chooses between styling and
 * typing, and which actions must hand back the very same object.
 */
import { ProductType } from '../products/ProductType';
import {
  type BirthPosterState,
  BottomTrayItemKey,
  defaultState,
  EditorMode,
  editorReducer,
  setHighlightedPhotoFrameIndex,
  setLayouts,
  setPartialState,
  setSpecializedState,
  textFramePressed,
} from './editor';

const { TEXT_STYLING, TEXT_TYPING, DEFAULT } = EditorMode;

// The tap is always on frame 2. Only when that frame is already being styled does a card go on to
// typing; with frame 1 being styled, styling starts over on frame 2. A mug's text is typed at
// once.
test.each([
  ['a card’s text', ProductType.Card, DEFAULT, -1, TEXT_STYLING],
  ['a text being styled', ProductType.Card, TEXT_STYLING, 2, TEXT_TYPING],
  ['a text being typed', ProductType.Card, TEXT_TYPING, 2, TEXT_STYLING],
  ['another than the one being styled', ProductType.Card, TEXT_STYLING, 1, TEXT_STYLING],
  ['a mug’s text', ProductType.Mug, DEFAULT, -1, TEXT_TYPING],
])('a tap on %s', (_name, productType, mode, textFrameIndex, expected) => {
  const state = { ...defaultState, productType, mode, textFrameIndex };
  expect(editorReducer(state, textFramePressed(2))).toMatchObject({
    mode: expected,
    textFrameIndex: 2,
    bottomTrayItem: BottomTrayItemKey.TEXT,
  });
});

test('what says nothing new leaves the very same state', () => {
  const state = editorReducer(undefined, setLayouts([{ name: 'a', frames: [] }]));
  // The second array is a new one with equal content, so this holds only if values are compared in
  // depth.
  expect(editorReducer(state, setLayouts([{ name: 'a', frames: [] }]))).toBe(state);
  expect(editorReducer(state, setHighlightedPhotoFrameIndex(-1))).toBe(state);
  // An explicit undefined does count as news: it clears the tray item that the default state has.
  expect(editorReducer(state, setPartialState({ bottomTrayItem: undefined }))).toEqual({
    ...state,
    bottomTrayItem: undefined,
  });
});

test('one field of a birth poster changes alone', () => {
  const poster: BirthPosterState = {
    type: 'birthPosterState',
    numberOfBabies: 2,
    selectedBaby: 0,
    babyData: [{ name: 'Ann' }, { name: 'Bo' }],
    orientations: ['left', 'right'],
    is24hFormat: true,
  };
  const state = editorReducer(undefined, setSpecializedState(poster));
  expect(editorReducer(state, setSpecializedState({ selectedBaby: 1 })).specializedState).toEqual({
    ...poster,
    selectedBaby: 1,
  });
});
