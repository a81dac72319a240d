/*
 * Measures the storage of drafts on stores in memory: how many entries a change of one draft
 * writes, and how long it takes to read all of them back. It first stores 20 drafts, then opens a
 * second storage on the same entries, restores from it and saves the drafts with one changed. The
 * list of written keys is emptied just before that save, so the first one doesn't count.
 */
import { createPersistStorage } from '../app/state/persistence/createPersistStorage';
import { memoryKeyStore, memorySecureStore } from '../app/state/persistence/memoryStores';

const DRAFTS = 20;
const DRAFT_SIZE = 500_000;
const ROUNDS = 7;

/** A photo book as the editor keeps it, of about `DRAFT_SIZE` characters. */
function makeDraft(draftId: string) {
  const image = (n: number) => ({
    uri: `ph://${draftId}/${n}`,
    storageType: 'local',
    width: 4032,
    height: 3024,
    crop: { x: 0.1, y: 0.2, width: 0.8, height: 0.6 },
    caption: `Photo ${n}`,
  });
  const page = (n: number) => ({
    uuid: `${draftId}-${n}`,
    images: Array.from({ length: 20 }, (_, i) => image(n * 20 + i)),
  });
  // Page 0 sets the measure: if it had 2,500 characters, 200 pages would be made.
  const pageSize = JSON.stringify(page(0)).length;
  const pages = Array.from({ length: Math.ceil(DRAFT_SIZE / pageSize) }, (_, n) => page(n));
  return { ts: 1, designStructure: { draftId, productTypeId: 1, pages } };
}

async function fastest(work: () => unknown) {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < ROUNDS; round++) {
    const start = performance.now();
    await work();
    best = Math.min(best, performance.now() - start);
  }
  return best;
}

/** With many large drafts stored: what one change writes, and how long a start reads. */
export async function bench() {
  const names = Array.from({ length: DRAFTS }, (_, i) => `draft-${1_700_000_000_000 + i}`);
  const drafts = Object.fromEntries(names.map((name) => [name, makeDraft(name)]));
  const entries = new Map<string, string>();
  const written: string[] = [];
  const keyStore = memoryKeyStore(entries, (key) => {
    written.push(key);
  });
  // Each call makes a new storage on the same entries, as a new start of the app would.
  const open = () => createPersistStorage(keyStore, memorySecureStore());

  await open().setItem('draft', drafts);

  const storage = open();
  const restored = (await storage.getState()).draft as typeof drafts;
  const [changed] = names as [string];
  written.length = 0;
  // Only the first draft becomes a new object; the other 19 stay the same ones that were restored.
  await storage.setItem('draft', { ...restored, [changed]: { ...restored[changed], ts: 2 } });
  const others = written.filter((key) => key !== changed && key !== 'reduxPersist:draft');

  const texts = names.map((name) => entries.get(name)!);
  // Parsing the same texts is the yardstick, so the limit moves with the machine: 20 ms of parsing
  // allow 60 ms for a restore.
  const parsing = await fastest(() => texts.map((text) => JSON.parse(text)));
  const restoring = await fastest(() => open().getState());

  return [
    { name: 'one draft changed: entries written', value: written.length, unit: '', limit: 2 },
    { name: 'one draft changed: others written', value: others.length, unit: '', limit: 0 },
    { name: `restore of ${DRAFTS} drafts`, value: restoring, unit: 'ms', limit: 3 * parsing },
  ];
}
