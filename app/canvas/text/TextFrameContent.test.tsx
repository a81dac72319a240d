/*
 * Checks when a page's text is drawn by the device and when by the renderer's picture. Requests
 * and pictures are replaced, so that a test decides when an address arrives and when its picture
 * loads or fails. The usual path is `show`, then an entry of `answers`, then `load`; `change`
 * alters the props in between. The store is real, because the connection state starts new
 * requests.
 */
import { configureStore } from '@reduxjs/toolkit';
import { act, fireEvent, render, screen } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';
import type { CachedImageProps } from '../../platform/pictures';
import { fetchTextRenderUrl } from '../../services/render/fetchTextRenderUrl';
import { networkStatusChanged } from '../../state/offline';
import { rootReducer } from '../../state/rootReducer';
import { TextFrameContent, type TextFrameContentProps } from './TextFrameContent';

// Only the request is replaced. The order of a text and the size constants stay real, since the
// tests depend on them.
jest.mock('../../services/render/fetchTextRenderUrl', () => ({
  ...jest.requireActual('../../services/render/fetchTextRenderUrl'),
  fetchTextRenderUrl: jest.fn(),
}));
jest.mock('../../platform/pictures', () => ({
  pictures: {
    // The address becomes the `alt` by which tests find a picture, and its place becomes the
    // `title`. Styles are flattened in order, so a later one wins as it does on the device.
    CachedImage: ({ source, onLoad, onError, style }: CachedImageProps) => {
      const { left, top, width, height } = Object.assign({}, ...[style].flat(3));
      // Each picture claims this natural size, whatever its text.
      const loaded = { nativeEvent: { source: { width: 1200, height: 300 } } } as never;
      return (
        <img
          alt={(source as { uri: string }).uri}
          title={[left, top, width, height].join(' ')}
          onLoad={() => onLoad?.(loaded)}
          onError={() => onError?.({} as never)}
        />
      );
    },
  },
}));

type Text = NonNullable<TextFrameContentProps['frameContentData']>;
const text: Text = {
  content: 'Ærø',
  fontFamily: 'OpenSans-Regular',
  fontSize: 20,
  lineHeight: 100,
  color: '#000000',
  horizontalAlignment: 'left',
  verticalAlignment: 'top',
};
const frameData = { type: 'text' as const, left: 10, top: 10, width: 150, height: 20 };

/** Answers of the renderer, in the order of the requests. */
let answers: ((url: string | undefined) => Promise<void>)[];
// Each request adds one function to `answers`, so the index there is the number of the request and
// the length tells how many were made.
beforeEach(() => {
  answers = [];
  jest.mocked(fetchTextRenderUrl).mockImplementation(
    () =>
      new Promise((resolve) => {
        // `act` lets the state changes that follow the answer finish before the test goes on.
        answers.push((url) => act(async () => resolve(url)));
      }),
  );
});

let store: ReturnType<typeof openStore>;
const openStore = () => configureStore({ reducer: rootReducer });
// A new store for each test, online from the start, so that no connection state leaks from one
// test into the next.
beforeEach(() => {
  store = openStore();
  store.dispatch(networkStatusChanged(true));
});
const wrapper = ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>;

/**
 * Returns a function that renders again with some props changed. Changes add up: props that are
 * not named keep their last value.
 */
function show(first: Partial<TextFrameContentProps> = {}) {
  let props: TextFrameContentProps = {
    frameIndex: 3,
    frameData,
    frameContentData: text,
    scale: 2,
    containerWidth: 200,
    enableServerSideRendering: true,
    ...first,
  };
  const { rerender } = render(<TextFrameContent {...props} />, { wrapper });
  return (change: Partial<TextFrameContentProps>) => {
    props = { ...props, ...change };
    rerender(<TextFrameContent {...props} />);
  };
}
/**
 * `more` is spread last, so a `content` in it wins over the first argument.
 */
const write = (content: string, more?: Text) => ({
  frameContentData: { ...text, content, ...more },
});
/**
 * In drawing order: the picture that is shown comes before the one that loads behind it.
 */
const urls = () =>
  screen.queryAllByRole('img', { hidden: true }).map((image) => image.getAttribute('alt'));
const load = (url: string) => fireEvent.load(screen.getByAltText(url));

test('the device draws the text until its picture is there, and again when the text changes', async () => {
  const onLayout = jest.fn();
  const change = show({ onLayout });
  expect(screen.getByText('Ærø')).toBeTruthy();
  await answers[0]!('one');
  expect(screen.getByText('Ærø')).toBeTruthy();
  load('one');
  expect(screen.queryByText('Ærø')).toBeNull();
  // A sixth of the picture, moved by its margin to the frame's edge.
  expect(screen.getByAltText('one').title).toBe('-29 -8 200 50');
  // The margins are not part of the measure: 200 / 1.4 is about 142.9 and 50 / 1.4 about 35.7.
  // Half of what is left, 28.6 and 7.1, is the margin; negated and rounded down it gives the -29
  // and -8 above.
  expect(onLayout).toHaveBeenCalledWith(3, { width: 200 / 1.4, height: 50 / 1.4 }, 2);

  change(write('Samsø'));
  expect(screen.getByText('Samsø')).toBeTruthy();
  await answers[1]!('two');
  // The old picture stays mounted, though hidden, until the new one has loaded and takes its
  // place.
  expect(urls()).toEqual(['one', 'two']);
  load('two');
  expect(urls()).toEqual(['two']);
  expect(screen.queryByText('Samsø')).toBeNull();
});

test('moving the frame or a new callback asks for nothing and changes nothing', async () => {
  const change = show();
  await answers[0]!('one');
  load('one');
  // Neither change alters the order of the text, on which the request depends.
  change({ onLayout: jest.fn(), frameData: { ...frameData, left: 55 } });
  expect(answers).toHaveLength(1);
  expect(screen.queryByText('Ærø')).toBeNull();
});

test('the picture of the newest text stays, in whatever order the answers come', async () => {
  const change = show();
  change(write('Samsø'));
  change(write('Anholt'));
  await answers[2]!('three');
  // Late answers are dropped, because the effect that asked for them was cleaned up when the text
  // changed.
  await answers[0]!('one');
  load('three');
  await answers[1]!('two');
  expect(urls()).toEqual(['three']);
});

test('a picture that was on its way for an older text does not count as loaded', async () => {
  const change = show();
  await answers[0]!('one');
  change(write('Samsø'));
  // The first picture had an address but never loaded, so it has no size and is not drawn for
  // another text.
  expect(urls()).toEqual([]);
  await answers[1]!('two');
  expect(urls()).toEqual(['two']);
  expect(screen.getByText('Samsø')).toBeTruthy();
});

test('back to the text whose picture still hangs there', async () => {
  const change = show();
  await answers[0]!('one');
  load('one');
  change(write('Samsø'));
  change({ frameContentData: text });
  // The third request is for the first text again. Its address is already on show, so no second
  // picture is added; a mounted image would not fire another load event, and the frame reports it
  // as loaded itself.
  await answers[2]!('one');
  expect(urls()).toEqual(['one']);
  expect(screen.queryByText('Ærø')).toBeNull();
});

test('without the typeface on the device, the old picture stays until the new one is there', async () => {
  const futura = { ...text, fontFamily: 'FuturaEF-Medium' };
  const change = show({ frameContentData: futura });
  expect(screen.queryByText('Ærø')).toBeNull();
  await answers[0]!('one');
  load('one');
  change(write('Samsø', futura));
  const picture = screen.getByAltText('one').parentElement!;
  expect(getComputedStyle(picture).opacity).toBe('1');
});

test.each(['OpenSans-Regular', 'FuturaEF-Medium'])(
  'where only pictures are shown, %s is stood in for until the connection returns',
  async (fontFamily) => {
    // Before `show`, because rendering already starts the timer for slow pictures.
    jest.useFakeTimers();
    const onLayout = jest.fn();
    const change = show({ enableClientSideRendering: false, onLayout });
    expect(screen.queryByText('Ærø')).toBeNull();
    await answers[0]!('one');
    load('one');
    onLayout.mockClear();

    act(() => void store.dispatch(networkStatusChanged(false)));
    change(write('Samsø', { ...text, fontFamily, content: 'Samsø' }));
    await answers[1]!('two');
    // The first three failures are followed by waits of 1, 2 and 3 seconds, after which the
    // picture is mounted anew. The fourth gives up and empties the list.
    for (let attempt = 1; attempt <= 4; attempt++) {
      fireEvent.error(screen.getByAltText('two'));
      expect(screen.getByText('Samsø')).toBeTruthy();
      act(() => void jest.advanceTimersByTime(attempt * 1000));
    }
    expect(urls()).toEqual([]);
    expect(screen.getByText('Samsø')).toBeTruthy();
    expect(onLayout).not.toHaveBeenCalled();

    // The text was given up while offline, so the return of the connection alone asks for it
    // again, as the third request.
    act(() => void store.dispatch(networkStatusChanged(true)));
    await answers[2]!('two');
    load('two');
    expect(screen.queryByText('Samsø')).toBeNull();
    expect(onLayout).toHaveBeenCalledTimes(1);
    jest.useRealTimers();
  },
);

test('a picture that neither comes nor fails is stood in for after a while', async () => {
  jest.useFakeTimers();
  show({ enableClientSideRendering: false });
  await answers[0]!('one');
  act(() => void jest.advanceTimersByTime(2000));
  expect(screen.getByText('Ærø')).toBeTruthy();
  load('one');
  expect(screen.queryByText('Ærø')).toBeNull();
  jest.useRealTimers();
});
