/*
 * Checks that chosen hidden photos return to their days, leave the unused list and respect the
 * limit on the selection.
 */
import { makePhoto } from '../../design/structure/testing/makeBook';
import { openFakeShop } from '../../services/testing/openFakeShop';
import * as storagePhotoSelection from '../../state/storagePhotoSelection';
import { includeHiddenPhotos } from './includeHiddenPhotos';

/**
 * Months count from 0, so 4 is May. Noon keeps the shot well away from a change of date, and the
 * division turns milliseconds into seconds.
 */
const shot = (id: number, day: number) => ({
  ...makePhoto(id),
  timestamp: new Date(2026, 4, day, 12).getTime() / 1000,
});
const shots = (count: number) => Array.from({ length: count }, (_, id) => shot(id, 1));

test.each([
  [1, 3],
  [199, 200],
  [500, 500],
])('with %i photos chosen before, there are %i; each is back in its day', (before, after) => {
  const { store } = openFakeShop(() => 'offline');
  const hidden = [shot(900, 3), shot(901, 1), shot(902, 2)];
  const sections = [
    { title: '2026-05-03', data: [shot(800, 3)] },
    { title: '2026-05-01', data: shots(1) },
  ];
  store.dispatch(
    storagePhotoSelection.setData({ photos: shots(before), unusedPhotos: hidden, sections }),
  );
  // Two photos come back: 1 + 2 is 3, 199 + 2 is cut to 200, and 500 stays 500.
  store.dispatch(includeHiddenPhotos(hidden.slice(1)));

  const state = store.getState().storagePhotoSelection;
  expect(state.photos).toHaveLength(after);
  expect(state.unusedPhotos).toEqual([hidden[0]]);
  expect(state.sections?.map(({ title, data }) => [title, data.length])).toEqual([
    ['2026-05-03', 1],
    ['2026-05-02', 1],
    ['2026-05-01', 2],
  ]);
});
