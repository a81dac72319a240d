/*
 * Drives the styling panel by its test IDs and checks which changes it hands to the host. The
 * panel stores nothing of the text itself, so a test that needs the result of a tap passes it back
 * through `change`. The last test checks the address of a font preview by itself.
 */
import { configureStore } from '@reduxjs/toolkit';
import { fireEvent, render, screen } from '@testing-library/react';
import { Provider } from 'react-redux';
import { networkStatusChanged, offlineReducer } from '../../state/offline';
import { PhotobookEditorPageMode } from '../../state/photobookEditor';
import { editorFonts } from './editorFonts';
import { fontPreviewUrl } from './fontPreviewUrl';
import { TextStylingPanel, type TextStylingPanelProps } from './TextStylingPanel';
import { textColors } from './textColors';

/**
 * Only the offline part of the store is set up, which is all that these tests need.
 */
function show(first: Partial<TextStylingPanelProps> = {}, online = true) {
  const store = configureStore({ reducer: { offline: offlineReducer } });
  store.dispatch(networkStatusChanged(online));
  let props: TextStylingPanelProps = {
    frameTextMap: { fontFamily: 'OpenSans-Regular', fontSize: 20, color: '#000000' },
    fonts: editorFonts,
    colors: textColors,
    minFontSize: 7,
    maxFontSize: 240,
    updateFrameTextMap: jest.fn(),
    ...first,
  };
  const ui = () => (
    <Provider store={store}>
      <TextStylingPanel {...props} />
    </Provider>
  );
  const { rerender } = render(ui());
  // `update` is the function from the first render; a test that passes another one later must keep
  // hold of that itself.
  return {
    update: props.updateFrameTextMap,
    change(next: Partial<TextStylingPanelProps>) {
      props = { ...props, ...next };
      rerender(ui());
    },
  };
}
const press = (testID: string) => fireEvent.click(screen.getByTestId(testID));
/**
 * The typefaces in the order of the list: cutting five characters takes `font.` off, so
 * `font.Allexis` becomes `Allexis`.
 */
const fonts = () =>
  screen.getAllByRole('radio').map((row) => row.getAttribute('data-testid')?.slice(5));

// The host gets the whole new list, not the value tapped. In the last row 0 has no button here and
// must survive when 1 is taken out.
test.each([
  [undefined, [1]],
  [[1], []],
  [[0, 1], [0]],
])('a tap on italic makes %j to %j', (textFormatting, expected) => {
  const { update } = show({ frameTextMap: { fontSize: 20, textFormatting } });
  press('editor.text_italic');
  expect(update).toHaveBeenCalledWith({ textFormatting: expected });
});

test('every button says what it does', () => {
  show();
  expect(screen.queryAllByRole('button', { name: '' })).toEqual([]);
});

// The list is the same array in both renders, so the memoised formatting buttons are not drawn
// again and keep their first callback. The tap must still reach the new `update`.
test('a tap changes the text that is selected now, not the one before it', () => {
  const textFormatting = [0];
  const { change } = show({ frameTextMap: { fontSize: 20, textFormatting } });
  const update = jest.fn();
  change({ frameTextMap: { fontSize: 30, textFormatting }, updateFrameTextMap: update });
  press('editor.text_underline');
  expect(update).toHaveBeenCalledWith({ textFormatting: [0, 2] });
});

test('the typeface that the text had comes first, and the list then stays as it is', () => {
  const frameTextMap = { fontFamily: 'BillyOhio', fontSize: 20 };
  const { update, change } = show({ frameTextMap });
  press('editor.text_font');
  expect(fonts().slice(0, 3)).toEqual([
    'BillyOhio',
    'AbrilFatface-Regular',
    'AlegreyaSansSC-Regular',
  ]);
  press('font.Allexis');
  expect(update).toHaveBeenCalledWith({ fontFamily: 'Allexis' });
  // Plays the host, which stores the choice. The mark moves to the new typeface, while the row
  // that came first stays first.
  change({ frameTextMap: { ...frameTextMap, fontFamily: 'Allexis' } });
  expect(fonts()[0]).toBe('BillyOhio');
  expect(screen.getByTestId('font.Allexis').getAttribute('aria-checked')).toBe('true');
});

test('without a connection only Open Sans can be chosen', () => {
  const { update } = show({}, false);
  press('editor.text_font');
  press('font.Allexis');
  expect(update).not.toHaveBeenCalled();
  press('font.OpenSans-Regular');
  expect(update).toHaveBeenCalledWith({ fontFamily: 'OpenSans-Regular' });
});

test('only a cover speaks of its spine, and says when the book is too thin', () => {
  // `canHaveTextOnSpine` is left out and so counts as false, which brings up the hint about pages.
  const { change } = show({ pageMode: PhotobookEditorPageMode.COVER });
  expect(screen.getByText('You need 60 pages to show title on spine')).toBeTruthy();
  const toggleTitleOnSpine = jest.fn();
  change({ canHaveTextOnSpine: true, toggleTitleOnSpine });
  press('editor.title_on_spine');
  expect(toggleTitleOnSpine).toHaveBeenCalledWith(true);
  // Hiding wins, even on a cover whose spine has room.
  change({ isTitleShownOnSpineHidden: true });
  expect(screen.queryByTestId('editor.title_on_spine')).toBeNull();
});

// Words run together are parted and signs such as ® dropped, while the capitals of `EF` stay
// together and digits stay as they are.
test.each([
  ['OpenSans-Regular', 'Open Sans Regular'],
  ['Futura® EF', 'Futura EF'],
  ['123', '123'],
])('the preview of %j shows %j', (label, words) => {
  // `searchParams` decodes the address, so the markup can be compared as plain text.
  const text = new URL(fontPreviewUrl(label, 'Lora-Regular')!).searchParams.get('text');
  expect(text).toContain(`>${words}</span>`);
});
