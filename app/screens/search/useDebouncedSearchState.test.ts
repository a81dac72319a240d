/*
 * Drives the hook with fake timers and with searches that the test answers itself, so the test
 * decides when a pause ends and in which order answers come. `open` renders the hook and hands out
 * the means for it; `shown` sums up the hook's state in one value.
 */
import { act, renderHook } from '@testing-library/react';
import { useDebouncedSearchState } from './useDebouncedSearchState';

type Answer = { items?: string[] };

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/** Its searches wait until the test answers them. */
function open() {
  const asked: {
    text: string;
    extra?: object;
    answer: (value: Answer | Error) => Promise<void>;
  }[] = [];
  const search = (text: string, extra?: object) =>
    new Promise<Answer>((resolve, reject) => {
      // The awaited `act` lets the promise settle and the hook render before the next expectation.
      const answer = (value: Answer | Error) =>
        act(async () => (value instanceof Error ? reject(value) : resolve(value)));
      asked.push({ text, extra, answer });
    });
  const { result } = renderHook(() =>
    useDebouncedSearchState<Answer, object>({ search, listOf: ({ items }) => items }),
  );
  const type = (text: string) => act(() => result.current.setInputText(text));
  // As long as the hook's default `wait`, since `open` passes none.
  const pause = () => act(async () => jest.advanceTimersByTime(300));
  const shown = () => {
    const { shownResult, isSpinnerShown, hasNoResults } = result.current;
    if (isSpinnerShown) return 'spinner';
    return hasNoResults ? 'nothing found' : (shownResult?.items ?? 'empty');
  };
  return { result, asked, type, pause, shown };
}

test('one search a pause, and only the answer for the text in the field counts', async () => {
  const { asked, type, pause, shown } = open();
  expect(shown()).toBe('empty');
  for (const text of ['m', 'mu', 'mug']) type(text);
  expect(shown()).toBe('spinner');
  await pause();
  type('mugs');
  await pause();
  expect(asked.map(({ text }) => text)).toEqual(['mug', 'mugs']);
  // The later search is answered first; the answer to the earlier one must then change nothing.
  await asked[1]!.answer({ items: ['mugs'] });
  await asked[0]!.answer({ items: ['mug'] });
  expect(shown()).toEqual(['mugs']);

  // The text is still at least four letters long and the last answer had items, so they stay while
  // the new search is awaited.
  type('mugs ');
  expect(shown()).toEqual(['mugs']);
  type('');
  expect(shown()).toBe('empty');
  // Clearing the field dropped the old answer, so there is nothing to keep and the spinner comes.
  type('card');
  expect(shown()).toBe('spinner');
});

// Three letters are too few to say that nothing was found; four are enough, after a failure too.
test.each<[string, Answer | Error, unknown]>([
  ['mug', {}, 'empty'],
  ['mugs', {}, 'nothing found'],
  ['mugs', { items: [] }, 'nothing found'],
  ['mug', new Error('refused'), 'empty'],
  ['mugs', new Error('refused'), 'nothing found'],
])('"%s" answered with %p shows %p', async (text, answer, expected) => {
  const { asked, type, pause, shown } = open();
  type(text);
  await pause();
  await asked[0]!.answer(answer);
  expect(shown()).toEqual(expected);
});

test('other parameters, and another attempt, search for the same text anew', async () => {
  const { result, asked, type, pause, shown } = open();
  type('beach');
  await pause();
  await asked[0]!.answer(new Error('offline'));
  act(() => result.current.retry());
  expect(shown()).toBe('spinner');
  await pause();
  await asked[1]!.answer({ items: ['sand'] });
  act(() => result.current.setExtraParams({ sortOrder: 'newest' }));
  await pause();
  expect(asked[2]).toMatchObject({ text: 'beach', extra: { sortOrder: 'newest' } });
  // The third search has no answer yet: this is still the list from the second.
  expect(shown()).toEqual(['sand']);
});
