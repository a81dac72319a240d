/*
 * Checks how a birth poster's editor state is derived from its design, and what survives a failed
 * load. The first test runs the setup directly, once as a template and once as a saved poster. The
 * second goes through `loadDesign`, which has to put the typed baby data back when the fetch
 * rejects.
 */
import type { DesignStructure } from '../../../design/structure/record/DesignStructure';
import { locale } from '../../../platform/locale';
import { ProductType } from '../../../products/ProductType';
import { updateBabyData } from '../../../services/design/birthPoster/babyThunks';
import { openShopWith } from '../../../services/testing/openShopWith';
import * as designStructure from '../../../state/designStructure';
import { setEditedDesignType } from '../../../state/editor';
import { babyDataSelector } from '../../../state/editorSelectors';
import { loadDesign } from './loadDesign';
import { setUpBirthPosterState } from './setUpBirthPosterState';

/**
 * Holds just the parts that the setup reads. The time stands both in the field's value and in
 * `content`, so a rewritten text shows up in `content`.
 */
const poster = (time: string, names: string[]) =>
  ({
    categoryId: 1421,
    pages: [
      {
        uuid: 'p',
        images: names.map((name) => ({ name, birthPosterData: { unit: 'm' } })),
        frameImageMap: [],
        layout: { frames: [] },
        frameTextMap: [
          {
            birthPosterTextFormat: '{{ time_1 }}',
            birthPosterTextFields: [{ key: 'time_1', value: time }],
            content: time,
          },
        ],
      },
    ],
  }) as never as DesignStructure;

const TWINS = ['birthPosterBaby_1', 'birthPosterBaby_2'];

test.each<[string, boolean, string]>([
  ['a template follows the phone’s clock', true, '3:05 PM'],
  ['a saved poster stays as it is', false, '15:05'],
])('%s; twins are two in the category of all posters', (_name, isTemplate, time) => {
  // The phone has a 12-hour clock and the poster says 15:05, so the two sources disagree and the
  // result tells which one was used.
  jest.spyOn(locale, 'uses24HourClock').mockReturnValue(false);
  const { store } = openShopWith({});
  store.dispatch(designStructure.setData(poster('15:05', TWINS)));
  store.dispatch(setEditedDesignType(ProductType.BirthPoster));
  const opened = store.getState().designStructure;
  store.dispatch(setUpBirthPosterState(isTemplate));
  const { specializedState } = store.getState().editor;
  expect(specializedState).toMatchObject({ numberOfBabies: 2, babyData: [{}, {}] });
  const { designStructure: design } = store.getState();
  expect(design.pages[0]?.frameTextMap[0]?.content).toBe(time);
  // Compares identity, not contents: a saved poster's structure must not even be replaced by an
  // equal copy.
  if (!isTemplate) expect(design).toBe(opened);
});

test('what was typed of the babies outlives a template that can’t be had', async () => {
  const { store } = openShopWith({});
  store.dispatch(designStructure.setData(poster('15:05', TWINS)));
  store.dispatch(setEditedDesignType(ProductType.BirthPoster));
  store.dispatch(setUpBirthPosterState(true));
  store.dispatch(updateBabyData({ name: 'Ada' }));
  // The empty shop has no such design. The `true` makes `loadDesign` keep the current birth poster
  // state and restore it on failure.
  const triplets = store.dispatch(loadDesign({ publicDesignId: 'birth-poster-3' }, true));
  await expect(triplets).rejects.toBeTruthy();
  expect(babyDataSelector(store.getState())?.name).toBe('Ada');
});
