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

jest.mock('@testing-library/react', () => {
  const library = jest.requireActual('@testing-library/react');
  library.configure({
    asyncUtilTimeout: Number(process.env.SCREEN_TIMEOUT ?? 5000),
    /** Names the words on the screen. The package prints the tree, cut off before the first word. */
    getElementError(message: string | null, container: Element) {
      const leaves = [...container.querySelectorAll('*')].filter((each) => !each.children.length);
      const words = leaves.map((each) => each.getAttribute('aria-label') ?? each.textContent);
      const seen = `On the screen: ${words.filter(Boolean).join(' | ')}`;
      const error = new Error(message?.includes(seen) ? message : `${message}\n\n${seen}`);
      // By this name the package replaces the stack with the test's own.
      error.name = 'TestingLibraryElementError';
      return error;
    },
  });
  return library;
});
