import { readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { device } from '../platform/device';
import { pass } from '../services/testing/fakeTime';
import { createPersistStorage } from '../state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../state/persistence/memoryStores';
import { migrateOnRestore } from '../state/persistence/stateMigrations';
import {
  fillBasket,
  LAST_WORDS,
  openPhone,
  type Phone,
  press,
  review,
  typeLastWords,
} from './testing/openPhone';

/**
 * What a released version left on Anna's phone. Released anew, it is written by
 * `RECORD=1 npx jest --selectProjects=app --testPathPatterns=start/update`.
 */
const FILE = join(__dirname, 'testing/storedState.json');
const isRecording = Boolean(process.env.RECORD);

jest.mock('../platform/device', () => {
  const { device } = jest.requireActual('../platform/device');
  // A version to come: whatever migration there is has to be done.
  return { device: process.env.RECORD ? device : { ...device, readableVersion: '99.0.0.1' } };
});
jest.mock('../platform/alert', () => ({ BMAlert: jest.fn() }));

type Entries = Record<string, unknown>;

/** What comes from the shop's catalogue is large, and asked for again. */
const isOfCustomer = (key: string) =>
  /^(reduxPersist:|draft-)/.test(key) && !/paperFormats|contentful/.test(key);

let phone: Phone;
let stored: Entries;

beforeEach(async () => {
  jest.useFakeTimers({ now: 1_800_000_000_000 });
  phone = await openPhone();
  await fillBasket(phone);
  await review(phone);
  // The shop doesn't know them yet.
  await typeLastWords(phone);
  await phone.end(false);
  const written = [...phone.entries].filter(([key]) => isOfCustomer(key)).sort();
  stored = Object.fromEntries(written.map(([key, text]) => [key, JSON.parse(text)]));
  if (isRecording) writeFileSync(FILE, `${JSON.stringify(stored, null, 2)}\n`);
});
afterEach(async () => {
  await phone.end(false);
  phone.shop.db.close();
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const readRecorded = (): Entries => JSON.parse(readFileSync(FILE, 'utf8'));
const textsOf = (entries: Entries) =>
  new Map(Object.entries(entries).map(([key, value]) => [key, JSON.stringify(value)]));

/** Every field with what it holds: "user.user.customerId: number". */
function listFields(value: unknown, path = ''): string[] {
  if (Array.isArray(value)) return value.flatMap((each) => listFields(each, `${path}[]`));
  if (typeof value !== 'object' || value === null) return [`${path}: ${typeof value}`];
  return Object.entries(value).flatMap(([key, each]) => listFields(each, `${path}.${key}`));
}

test('the app after an update knows who is logged in, what is in the basket, and the last words of a draft', async () => {
  phone.entries.clear();
  for (const [key, text] of textsOf(readRecorded())) phone.entries.set(key, text);
  phone.told.length = 0;
  await phone.start();
  const { user, draft, cart } = phone.getStore().getState();
  expect(user.user).toMatchObject({ customerId: 1, email: 'anna@example.com' });
  expect(JSON.stringify(draft)).toContain(LAST_WORDS);
  expect(cart.carts).toMatchObject([{ items: [{ customerDesignId: 1 }] }]);

  await review(phone);
  press(phone);
  await pass(30_000);
  expect(phone.told).toContain('Confirmation (ordered)');
  const ordered = phone.shop.db.prepare('SELECT structure FROM customerDesigns').all();
  expect(JSON.stringify(ordered)).toContain(LAST_WORDS);
});

test('what is stored has its old form, or a migration to the new one', async () => {
  const read = async (entries: Entries) =>
    createPersistStorage(memoryKeyStore(textsOf(entries)), memorySecureStore()).getState();
  const migrated = migrateOnRestore(await read(readRecorded()), device.readableVersion);
  const known = new Set(listFields(await read(stored)));
  // A field that got another name, place or kind needs a migration: docs/state.md, "What is stored".
  expect(listFields(migrated).filter((field) => !known.has(field))).toEqual([]);
});
