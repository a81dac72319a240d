const mockRead = jest.fn<Promise<unknown>, []>();
const mockStored = new Map<string, string>();
jest.mock('../../platform/realtimeDatabase', () => ({ realtimeDatabase: { read: mockRead } }));
jest.mock('../../platform/keyStore', () => ({
  keyStore: {
    get: async (key: string) => mockStored.get(key) ?? null,
    set: async (key: string, value: string) => void mockStored.set(key, value),
  },
}));

/** Each start of the app asks anew. */
function start(answer: Promise<unknown>) {
  mockRead.mockReturnValueOnce(answer);
  jest.resetModules();
  const { getCountries } = jest.requireActual<typeof import('../../localisation/locale')>(
    '../../localisation/locale',
  );
  return {
    ...jest.requireActual<typeof import('./enabledCountries')>('./enabledCountries'),
    getCountries,
  };
}

test('only a first start waits for the list of countries; later ones take the last known', async () => {
  const first = start(Promise.resolve('DE,SE'));
  expect(await first.readEnabledCountries()).toBe('DE,SE');
  await first.renewEnabledCountries();

  const offline = start(Promise.reject(new Error('offline')));
  mockRead.mockRejectedValueOnce(new Error('offline')).mockResolvedValueOnce('DE,SE,GB');
  const renewal = offline.renewEnabledCountries();
  expect(await offline.readEnabledCountries()).toBe('DE,SE');
  jest.useFakeTimers();
  await Promise.all([renewal, jest.runAllTimersAsync()]);
  jest.useRealTimers();
  expect(await offline.readEnabledCountries()).toBe('DE,SE,GB');

  let answer = (_list: unknown) => {};
  const later = start(
    new Promise((resolve) => {
      answer = resolve;
    }),
  );
  expect(await later.readEnabledCountries()).toBe('DE,SE,GB');
  answer('GB,SE');
  await later.renewEnabledCountries();
  expect(later.getCountries()).toEqual(['SE', 'GB']);

  // An emptied switch stands for all countries again.
  const emptied = start(Promise.resolve(null));
  await emptied.renewEnabledCountries();
  expect(emptied.getCountries().length).toBeGreaterThan(20);
});
