/*
 * Tests how a text is found: in the locale's own table, then its model or fallback, and at last in
 * English. Small invented tables replace the real ones, so the expected texts depend on what
 * stands here, while English comes from the real `en-XX`. Loaded tables are cached in the module
 * and shared by the tests.
 */
import type { TextKey } from '../translations/en-XX';
import type { TranslationTable } from '../translations/tables';
import { setLocaleLanguage } from './locale';
import { loadTranslationTables, resolveTranslationTable } from './resolveTranslationTable';
import { tr } from './tr';

/**
 * Read when a table is fetched, not when it is defined, so a test can switch it midway.
 */
let isOffline = false;

const mockLoad = (texts: TranslationTable) => async () => {
  if (isOffline) throw new Error('offline');
  return texts;
};

// Jest lifts this call above the imports and lets its factory use outside variables only if their
// names begin with "mock".
jest.mock('../translations/tables', () => ({
  // A getter, because `mockLoad` is not yet initialised when the imports run the factory; it is
  // needed only once a table is loaded.
  get TABLES() {
    return {
      'fr-FR': {
        load: mockLoad({ 'common.cancel': 'Annuler', 'common.ok': '', 'common.next': 'Suivant' }),
      },
      'fr-CH': { model: 'fr-FR', load: mockLoad({ 'common.next': 'Continuer', 'common.yes': '' }) },
      no: { load: mockLoad({ 'common.cancel': 'Avbryt' }) },
    };
  },
}));

async function choose(locale: string) {
  await loadTranslationTables(locale);
  setLocaleLanguage(locale);
}

// Empty texts count as missing: "common.ok" is empty in the model, so English answers. "fr-LU" has
// no table and uses that of "fr-FR". "constructor" and "toString" guard against names that objects
// inherit.
test.each([
  ['fr-CH', 'common.next', 'Continuer'],
  ['fr-CH', 'common.cancel', 'Annuler'],
  ['fr-CH', 'common.ok', 'OK'],
  ['fr-CH', 'common.yes', 'Yes'],
  ['fr-LU', 'common.cancel', 'Annuler'],
  ['no-NO', 'common.cancel', 'Avbryt'],
  ['no-NO', 'common.next', 'Next'],
  ['xx', 'common.cancel', 'Cancel'],
  ['constructor', 'common.cancel', 'Cancel'],
  ['fr-CH', 'production_status.not_known_yet', ''],
  ['fr-CH', 'toString', ''],
])('in %s the text of %s is "%s"', async (locale, key, text) => {
  await choose(locale);
  expect(tr(key as TextKey)).toBe(text);
});

test('placeholders are filled wherever they stand, whatever the value holds', async () => {
  await choose('en-XX');
  expect(tr('library.pages', { pages: 30 })).toBe('30 pages');
  // "$&" and "$$" have a meaning in the replacement text of `replace`; here they must come out
  // unchanged.
  expect(tr('home.hi_user', { username: "$& $$ $' {username}" })).toBe("Hi $& $$ $' {username}");
  expect(tr('image_upload.speed', { all: 40 })).toBe('Uploading {uploaded} of 40 photos');
});

test('a language that cannot be fetched reads English until it is there', async () => {
  isOffline = true;
  // An earlier test has already cached the Norwegian table, which would skip the failing fetch.
  // All three modules are required afresh after this, so that they share one new state.
  jest.resetModules();
  const tables = require('./resolveTranslationTable') as typeof import('./resolveTranslationTable');
  const engine = require('./locale') as typeof import('./locale');
  const fresh = require('./tr') as typeof import('./tr');

  expect(await tables.loadTranslationTables('no-NO')).toBe(false);
  engine.setLocaleLanguage('no-NO');
  expect(fresh.tr('common.cancel')).toBe('Cancel');

  isOffline = false;
  // A failed fetch caches nothing, so the same call can succeed later, and the text changes
  // without setting the language again.
  expect(await tables.loadTranslationTables('no-NO')).toBe(true);
  expect(fresh.tr('common.cancel')).toBe('Avbryt');
});

test('the codes of one language share a table', async () => {
  await loadTranslationTables('nb');
  // Compares identity: both codes lead to one cached object.
  expect(resolveTranslationTable('nb')).toBe(resolveTranslationTable('no-NO'));
  expect(resolveTranslationTable('NO-NO')).toBeUndefined();
});
