/*
 * Checks which photos still have to be uploaded, and in which order, for an open design and a
 * basket with two designs. Each photo is a one-letter uri, so a string such as "bcd" describes a
 * whole page and the results read as strings too.
 */
import { BackendSyncStatus } from '../design/structure/record/BackendSyncStatus';
import { makeUploadKey } from '../design/structure/record/uploadSize';
import type { RootState } from './types';
import * as uploads from './uploadSelectors';

const keyOf = (uri: string) => makeUploadKey(uri, 40, 30);

/** A cover: its photos go up as they are. */
const design = (customerDesignId: number, uris: string, more = {}) => ({
  customerDesignId,
  backendSyncStatus: BackendSyncStatus.INCOMPLETE,
  pages: [
    {
      type: 'cover',
      images: [...uris].map((uri) => ({ uri, width: 40, height: 30, storageType: 'local' })),
      frameImageMap: [...uris].map((_, imageIdx) => ({ imageIdx })),
    },
  ],
  ...more,
});

const draft = (ts: number, designStructure: object) => ({
  [`draft-${ts}`]: { ts, designStructure },
});

function makeState(arrived: string, more = {}) {
  // A task counts as finished only with an id and a url in its result, so both are filled in.
  const tasks = [...arrived].map((uri, index) => [
    keyOf(uri),
    { state: 'completed', uri, result: { id: 2000 + index, url: `/${uri}` } },
  ]);
  return {
    designStructure: design(1, 'ab'),
    cart: { carts: [{ items: [{ customerDesignId: 2 }, { customerDesignId: 3 }] }] },
    draft: {
      ...draft(1, design(2, 'x')),
      ...draft(2, design(2, 'bcd')),
      ...draft(3, design(3, 'e')),
    },
    backgroundUpload: { tasks: Object.fromEntries(tasks) },
    ...more,
  } as unknown as RootState;
}

/**
 * Reads the uri back as the first character of the upload key, which works only for one-letter
 * uris.
 */
const wanted = (state: RootState) =>
  uploads
    .urisOfNotUploadedImagesSelector(state)
    .map((key) => key[0])
    .join('');

test('wanted are the photos of the open design and of the newest draft of one basket design', () => {
  const state = makeState('ac');
  expect(wanted(state)).toBe('bd');
  // The open design has a and b, the newest draft of design 2 has b, c and d: four different
  // photos, of which a and c have arrived. Design 3 waits its turn, so e isn't counted.
  expect(uploads.imagesToUploadCountSelector(state)).toBe(4);
  expect(uploads.uploadedImagesCountSelector(state)).toBe(2);
  expect(uploads.uploadedImagesCountSelectorForCurrentDesign(state)).toBe(1);
  // In both designs: the basket's is the one that counts.
  const { [keyOf('b')]: shared } = uploads.notUploadedImagesSelector(state);
  expect([shared?.customerDesignId, shared?.priority]).toEqual([2, undefined]);
});

test('the next basket design follows when the shop has the one before', () => {
  // All photos of design 2 are there, but its status is still INCOMPLETE, so it holds its place
  // and e isn't wanted yet.
  expect(wanted(makeState('abcd'))).toBe('');
  const saved = design(2, 'bcd', {
    backendSyncStatus: BackendSyncStatus.COMPLETE,
    lastModified: 1,
    lastSavedToBackendAtLocal: 1,
  });
  const drafts = { ...draft(2, saved), ...draft(3, design(3, 'e')) };
  expect(wanted(makeState('abcd', { draft: drafts }))).toBe('e');
});
