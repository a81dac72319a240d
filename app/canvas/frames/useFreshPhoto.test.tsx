/*
 * Runs the hook on its own with the cloud lookup mocked, so each test decides when and with what a
 * lookup answers. The prefixes "old-" and "new-" show whether an address came with the photo or
 * from a lookup.
 */
import { act, renderHook } from '@testing-library/react';
import { getCloudPhotoMediaItem } from '../../services/photoSources/google/getCloudPhotoMediaItem';
import { useFreshPhoto } from './useFreshPhoto';

jest.mock('../../services/photoSources/google/getCloudPhotoMediaItem');
const lookUp = jest.mocked(getCloudPhotoMediaItem);

const photo = (spi: string, storageType = 'google_photos') => ({
  spi,
  storageType,
  uri: `old-${spi}`,
});
const open = (first: ReturnType<typeof photo>) =>
  renderHook(({ shown }) => useFreshPhoto(shown), { initialProps: { shown: first } });

beforeEach(() => {
  // The reset also drops the implementation and the calls of the test before.
  lookUp.mockReset().mockImplementation(async (id) => ({ uri: `new-${id}` }));
});

test('an expired address is renewed, three times at most', async () => {
  const { result } = open(photo('a'));
  expect(result.current.photo.uri).toBe('old-a');
  // Each error is awaited so that its answer is in before the next; the fourth exceeds the limit
  // and looks nothing up.
  for (let error = 0; error < 4; error++) await act(async () => result.current.onError());
  expect(result.current.photo.uri).toBe('new-a');
  expect(lookUp).toHaveBeenCalledTimes(3);
});

test('an address that comes late is not laid over the next photo, which gets its own', async () => {
  const answers: Record<string, (urls: { uri: string }) => void> = {};
  lookUp.mockImplementation(
    (id) =>
      new Promise((resolve) => {
        answers[id] = resolve;
      }),
  );
  const { result, rerender } = open(photo('a'));
  act(() => result.current.onError());
  rerender({ shown: photo('b') });
  // The late answer belongs to another photo, so it is not shown but starts the lookup for b. Only
  // then does answers.b exist.
  await act(async () => answers.a!({ uri: 'new-a' }));
  expect(result.current.photo.uri).toBe('old-b');
  await act(async () => answers.b!({ uri: 'new-b' }));
  expect(result.current.photo.uri).toBe('new-b');
});

test('photos of the phone and of the shop keep the address that they have', async () => {
  const { result } = open(photo('a', 'local'));
  await act(async () => result.current.onError());
  expect(lookUp).not.toHaveBeenCalled();
});
