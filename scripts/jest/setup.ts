/** What a browser has and jsdom lacks. */
globalThis.matchMedia ??= (query: string) => ({
  matches: false,
  onchange: null,
  media: query,
  addEventListener() {},
  removeEventListener() {},
  addListener() {},
  removeListener() {},
  dispatchEvent: () => false,
});

globalThis.TextEncoder ??= jest.requireActual('node:util').TextEncoder;

globalThis.ResizeObserver ??= class {
  observe() {}
  unobserve() {}
  disconnect() {}
};

jest.mock('expo-font', () => ({
  ...jest.requireActual('expo-font'),
  isLoaded: () => true,
}));

// jsdom has no IndexedDB. Each test file begins with nothing stored.
jest.mock('../../app/platform/keyStore', () => ({
  keyStore: jest.requireActual('../../app/state/persistence/memoryStores').memoryKeyStore(),
}));

// A second, as the package has it, is soon gone where eight test files run at once.
jest.mock('@testing-library/react', () => {
  const library = jest.requireActual('@testing-library/react');
  library.configure({ asyncUtilTimeout: 30_000 });
  return library;
});
