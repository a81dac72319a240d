/*
 * Checks when "Undo" brings back the pages from before a removal. Each case makes an edit,
 * announces it through the toast's ref, lets time pass or edits again, and then compares the pages
 * in the store.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createRef } from 'react';
import { Provider } from 'react-redux';
import type { PageRecord } from '../../design/structure/record/DesignStructure';
import { openFakeShop } from '../../services/testing/openFakeShop';
import * as designStructure from '../../state/designStructure';
import { RemovalToast, type RemovalToastHandle } from './RemovalToast';

const page = (uuid: string) => ({ uuid, images: [], frameTextMap: [] }) as unknown as PageRecord;
const full = [page('with a text')];

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

// 3500 ms is past the 3000 that a text's notice lasts, yet the button can still be pressed while
// it leaves. In the last row the press must change nothing.
test.each([
  ['at once', 0, false, full],
  ['while the offer leaves', 3500, false, full],
  ['after another edit, which it would take back', 0, true, [page('edited')]],
])('"Undo" is pressed %s', async (_, later, isEdited, expected) => {
  const { store } = openFakeShop(() => 'offline');
  const toast = createRef<RemovalToastHandle>();
  render(
    <Provider store={store}>
      <RemovalToast ref={toast} />
    </Provider>,
  );
  // The order matters: the toast notes the undo snapshot when told, so the removal must be in the
  // store already.
  await act(async () => {
    store.dispatch(designStructure.setData({ draftId: 'draft', pages: full }));
    store.dispatch(designStructure.setPages([page('without')]));
    toast.current!.tellRemoved('text');
  });
  await act(async () => void jest.advanceTimersByTime(later));
  if (isEdited)
    await act(async () => void store.dispatch(designStructure.setPages([page('edited')])));
  fireEvent.click(screen.getByText('Undo'));
  expect(store.getState().designStructure.pages).toEqual(expected);
});
