/*
 * Checks the label thunks in a store whose pages are bare records with just the fields needed
 * here. `open` fills the store and gives back readers that ask for the current state at each call,
 * so they can be used again after every dispatch. Pages are told apart by their ids, which shows
 * which labels are left after a deletion.
 */
import { splitLabelText } from '../../design/structure/pages/labels';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import * as designStructure from '../../state/designStructure';
import { setCurrentPageIndex, setSpecializedState } from '../../state/editor';
import { currentPageIndexSelector, selectedPagesSelector } from '../../state/editorSelectors';
import { openFakeShop } from '../testing/openFakeShop';
import {
  addLabel,
  deleteCurrentPage,
  deleteSelectedPages,
  styleLabels,
  writeLabelLines,
} from './labelThunks';

const SAMPLE = 'Anna & Tom\n12 Garden Lane';
/**
 * Only the first text has default content, so it is the one with the label's lines; the second is
 * there to show that other texts survive.
 */
const label = (uuid: string, content = SAMPLE) =>
  ({
    uuid,
    type: 'inner',
    layout: { frames: [{ type: 'text' }, { type: 'text' }] },
    frameTextMap: [{ content, defaultContent: SAMPLE }, { content: 'No. 1' }],
  }) as unknown as PageRecord;

function open(...pages: PageRecord[]) {
  const { store } = openFakeShop(() => 'offline');
  store.dispatch(designStructure.setSagaData({ pages }));
  const { dispatch, getState } = store;
  return {
    dispatch,
    pages: () => getState().designStructure.pages,
    ids: () => getState().designStructure.pages.map(({ uuid }) => uuid),
    current: () => currentPageIndexSelector(getState()),
    selected: () => selectedPagesSelector(getState()),
  };
}

test('a new label has the words of the template, and an id of its own', () => {
  const { dispatch, pages, ids } = open(label('a', 'Rose'), label('b'));
  // The first label says Rose, yet the copy gets the default content.
  dispatch(addLabel());
  expect(pages().map(({ frameTextMap }) => frameTextMap[0]!.content)).toEqual([
    'Rose',
    SAMPLE,
    SAMPLE,
  ]);
  expect(new Set(ids()).size).toBe(3);
});

// Columns: chosen labels, current index, ids left, current index afterwards. In the second case
// index 3 is past the two labels left and becomes 1; with none left it is -1.
test.each([
  ['in the middle', [1], 1, ['a', 'c', 'd'], 1],
  ['behind the current one', [0, 2], 3, ['b', 'd'], 1],
  ['all', [0, 1, 2, 3], 0, [], -1],
])('labels go: %s', (_name, selectedPages, current, left, next) => {
  const editor = open(label('a'), label('b'), label('c'), label('d'));
  editor.dispatch(setCurrentPageIndex(current));
  editor.dispatch(setSpecializedState({ type: 'labelState', selectedPages }));
  editor.dispatch(deleteSelectedPages());
  expect([editor.ids(), editor.current(), editor.selected()]).toEqual([left, next, []]);
  // Nothing more is chosen.
  editor.dispatch(deleteSelectedPages());
  expect(editor.ids()).toEqual(left);
});

test('the last label goes, and the one before it is worked on; without any nothing happens', () => {
  const { dispatch, ids, current } = open(label('a'), label('b'));
  dispatch(setCurrentPageIndex(1));
  dispatch(deleteCurrentPage());
  expect([ids(), current()]).toEqual([['a'], 0]);
  dispatch(deleteCurrentPage());
  // Nothing is left by now, so this deletion and the new label, which needs a first one as its
  // model, both do nothing.
  dispatch(deleteCurrentPage());
  dispatch(addLabel());
  expect([ids(), current()]).toEqual([[], -1]);
});

test('lines keep their place, and the label its other texts; the look is that of all', () => {
  const { dispatch, pages } = open(label('a'), label('b', 'Rose\n3 Mill Road'));
  // A label that still has its sample text counts as having no lines.
  expect(pages().map(splitLabelText)).toEqual([[], ['Rose', '3 Mill Road']]);
  // The empty lines must be kept, or the x would move up from the fourth place.
  dispatch(writeLabelLines(0, ['', '', '', 'x']));
  expect(splitLabelText(pages()[0]!)).toEqual(['', '', '', 'x']);
  expect(pages()[0]!.frameTextMap[1]!.content).toBe('No. 1');

  dispatch(styleLabels({ color: '#123456' }));
  // Gathers both texts of both labels; a set of one colour proves that none was left out.
  const colors = pages().flatMap((page) => page.frameTextMap.map(({ color }) => color));
  expect(new Set(colors)).toEqual(new Set(['#123456']));
});
