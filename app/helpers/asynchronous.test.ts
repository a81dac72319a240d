/*
 * Checks two helpers for overlapping work: one lets concurrent callers share a run, the other
 * tells whether a round is still the newest.
 */
import { latestOnly } from './latestOnly';
import { sharedWhileRunning } from './sharedWhileRunning';

test('work is shared while it runs, also when it fails, and begins anew after that', async () => {
  const work = jest.fn(async (fails: boolean) => {
    if (fails) throw new Error('refused');
    return 'done';
  });
  const shared = sharedWhileRunning(work);
  // The second call would succeed by itself, but it joins the running one and gets its failure;
  // its own argument is ignored.
  const both = [shared(true), shared(false)];
  expect(shared.running()).toBe(both[0]);
  await expect(Promise.allSettled(both)).resolves.toMatchObject([
    { reason: { message: 'refused' } },
    { reason: { message: 'refused' } },
  ]);
  expect(shared.running()).toBeUndefined();
  await expect(shared(false)).resolves.toBe('done');
  // Three calls, two runs.
  expect(work).toHaveBeenCalledTimes(2);
});

test('only the round that began last is the latest', () => {
  const begin = latestOnly();
  const [first, second] = [begin(), begin()];
  expect([first(), second()]).toEqual([false, true]);
});
