/*
 * Runs the web's secure store against an IndexedDB in memory and Node's real cryptography. Each
 * opened page is a fresh copy of the module, while the database outlives them all, so entries of
 * one test are still there in the next. Failures are made by replacing single IndexedDB methods,
 * which each test puts back at its end.
 */
import 'fake-indexeddb/auto';
import { webcrypto } from 'node:crypto';
import { TextDecoder, TextEncoder } from 'node:util';
import type { SecureStore } from './types';

function openPage(): SecureStore {
  let secureStore: SecureStore | undefined;
  // A fresh module has no key in memory and empty maps, as after a reload; what it still finds
  // comes from the database.
  jest.isolateModules(() => {
    secureStore = require('./index.web').secureStore;
  });
  return secureStore!;
}

/**
 * Goes past the store to the raw records, the key as well as the encrypted entries.
 */
const readEverything = async () => {
  const opening = indexedDB.open('brightmoor-secrets');
  await new Promise((resolve) => {
    opening.onsuccess = resolve;
  });
  const table = opening.result.transaction('values').objectStore('values');
  const reading = table.getAll();
  await new Promise((resolve) => {
    reading.onsuccess = resolve;
  });
  return reading.result;
};

beforeAll(() => {
  // Must come before a page is opened: the module checks just once, while it loads, whether it can
  // encrypt.
  Object.defineProperty(globalThis, 'crypto', { value: webcrypto, configurable: true });
  // Copying is left out: the copy that fake-indexeddb would make of a key is none.
  const structuredClone = (value: unknown) => value;
  Object.assign(globalThis, { TextDecoder, TextEncoder, structuredClone });
});

test('a secret outlives the page, encrypted with a key that cannot leave the browser', async () => {
  await openPage().set('accessToken', 'geheim-é');
  expect(await openPage().get('accessToken')).toBe('geheim-é');
  const stored = await readEverything();
  // Only the CryptoKey has a type of "secret"; entries consist of iv and cipher.
  expect(stored.find(({ type }) => type === 'secret')).toMatchObject({ extractable: false });
  const { cipher } = stored.find((entry) => entry.cipher);
  expect(Buffer.from(cipher).toString()).not.toContain('geheim');
});

test('a missing entry is null, an unreadable store is a failure', async () => {
  const secureStore = openPage();
  expect(await secureStore.get('nothing')).toBeNull();
  const { open } = indexedDB;
  indexedDB.open = () => {
    throw new Error('broken');
  };
  // This page has read nothing before, so it has no last known value to fall back on, and the
  // failure comes through.
  await expect(openPage().get('accessToken')).rejects.toThrow('broken');
  indexedDB.open = open;
});

test('what a full browser can’t store counts until the page is left, and no older one after it', async () => {
  const secureStore = openPage();
  await secureStore.set('accessToken', 'of Anna');
  const { put } = IDBObjectStore.prototype;
  // Only put fails. Deleting still works, and that is how the failed set gets rid of Anna's older
  // entry.
  IDBObjectStore.prototype.put = () => {
    throw new DOMException('full', 'QuotaExceededError');
  };
  await secureStore.set('accessToken', 'of Ben');
  IDBObjectStore.prototype.put = put;
  expect(await secureStore.get('accessToken')).toBe('of Ben');
  // A new page has lost Ben's value, which was only in memory, and must not find Anna's instead.
  expect(await openPage().get('accessToken')).toBeNull();
  await secureStore.remove('accessToken');
  expect(await secureStore.get('accessToken')).toBeNull();
});

test('a browser that stores nothing still has a login', async () => {
  const { open } = indexedDB;
  indexedDB.open = () => {
    throw new Error('blocked');
  };
  const secureStore = openPage();
  await secureStore.set('accessToken', 'of Ben');
  expect(await secureStore.get('accessToken')).toBe('of Ben');
  indexedDB.open = open;
});

test('who has a login keeps it when the browser closes its store on a full disk, until it is removed', async () => {
  const secureStore = openPage();
  await secureStore.set('accessToken', 'of Anna');
  const { transaction } = IDBDatabase.prototype;
  // Reading fails from here on, so the next get answers with what set noted last.
  IDBDatabase.prototype.transaction = () => {
    throw new DOMException('closed', 'InvalidStateError');
  };
  expect(await secureStore.get('accessToken')).toBe('of Anna');
  // The removal itself rejects, but it has forgotten the noted value by then, so the get after it
  // has nothing left to answer with.
  await secureStore.remove('accessToken').catch(() => {});
  await expect(secureStore.get('accessToken')).rejects.toThrow('closed');
  IDBDatabase.prototype.transaction = transaction;
});
