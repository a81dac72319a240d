/*
 * Runs the stock image screen against a pretend search that knows one phrase, 'beach', and can be
 * switched off. The tests follow what goes into the params when an image is opened, which words
 * are kept as recent searches, and what stays on the screen after a removal or a failure. They
 * begin with one recent search, 'mountains', and one viewed image, 'Summit'.
 */
import { fireEvent, screen } from '@testing-library/react';
import { press, renderScreen } from '../../start/testing/renderScreen';
import { addLastSearch, addRecentlyViewed } from '../../state/studioSelection';

const image = { id: 'ABC123', title: 'Waves', orientation: 'Horizontal', displaySizes: [] };

async function open({ isDown = false } = {}) {
  const state = { isDown };
  const app = await renderScreen('GettyImagesResults', {
    actions: [addLastSearch('mountains'), addRecentlyViewed({ ...image, title: 'Summit' })],
    answers: {
      gettyImagesSearch: ({ json }) => {
        // Read at each request, so a test can bring the search back by changing the state object
        // it got from open.
        if (state.isDown) throw new TypeError('Network request failed');
        return {
          images: json.phrase === 'beach' ? [image] : [],
          filters: { tagFilters: [], attributeFilters: [] },
        };
      },
    },
  });
  const type = (text: string) =>
    fireEvent.change(screen.getByRole('textbox'), { target: { value: text } });
  return { ...app, state, type };
}

test('a found image is opened by its id in small letters', async () => {
  const app = await open();
  app.type('beach');
  await screen.findByRole('button', { name: 'Waves' });
  await press('Waves');
  // Both the id and the orientation arrive in small letters, though the image has 'ABC123' and
  // 'Horizontal'.
  expect(app.shown()).toMatchObject({
    name: 'StudioAbstractProductPickModal',
    params: { orientation: 'horizontal', imageId: 'abc123' },
  });
});

test('the words in the field are kept when it is left, but for very short ones', async () => {
  const { type, store } = await open();
  const leaveWith = (text: string) => {
    type(text);
    fireEvent.blur(screen.getByRole('textbox'));
    return store.getState().studioSelection.recentSearches;
  };
  // Two letters leave the list as it was; three are put in front of the older phrase.
  expect(leaveWith('ab')).toEqual(['mountains']);
  expect(leaveWith('abc')).toEqual(['abc', 'mountains']);
  await screen.findByText('mountains');
  // It would push the list down just when somebody taps there.
  expect(screen.queryByRole('button', { name: 'abc' })).toBeNull();
  await press('mountains');
  expect(screen.getByRole('textbox')).toHaveProperty('value', 'mountains');
});

test('without its last search the list of images stays; a search that fails can be repeated', async () => {
  const { type, state } = await open({ isDown: true });
  await press('Remove: mountains');
  // The heading goes with the last phrase, but the viewed images stay, because the screen
  // remembers that it had searches when it opened.
  expect(screen.queryByText('Recent searches')).toBeNull();
  expect(screen.getByRole('button', { name: 'Summit' })).toBeTruthy();

  type('beach');
  expect(await screen.findByText('Try again')).toBeTruthy();
  expect(screen.getByText('beach')).toBeTruthy();
  state.isDown = false;
  await press('Try again');
  expect(await screen.findByRole('button', { name: 'Waves' })).toBeTruthy();
});
