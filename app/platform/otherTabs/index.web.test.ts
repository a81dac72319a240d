/** @jest-environment node */
import { atWork, inTurn, isAnyAtWork } from './index.web';

test('work is seen by all tabs until it ends, also where it fails', async () => {
  let end = () => {};
  const paying = atWork('payment', () => new Promise<void>((resolve) => (end = resolve)));
  // Both hold the lock in shared mode, so this one ends while the first still runs.
  const other = atWork('payment', async () => 'nobody waits for another tab');
  expect(await other).toBe('nobody waits for another tab');
  expect([await isAnyAtWork('payment'), await isAnyAtWork('else')]).toEqual([true, false]);
  end();
  await paying;
  const work = jest.fn().mockRejectedValue(new Error('refused'));
  await expect(atWork('payment', work)).rejects.toThrow('refused');
  // The lock request fails along with the work. That must not look like a refused lock, after
  // which the work would run a second time.
  expect(work).toHaveBeenCalledTimes(1);
  expect(await isAnyAtWork('payment')).toBe(false);
});

test('a frozen tab holds up the work of other tabs only for a while', async () => {
  let thaw = () => {};
  // Asked for without a mode, the lock is exclusive, and it is held until `thaw` is called.
  navigator.locks.request('login', () => new Promise<void>((resolve) => (thaw = resolve)));
  const done: string[] = [];
  // After 50 ms this one gives up its place and works without the lock, while the patient one
  // stays in the queue.
  const impatient = inTurn('login', async () => done.push('after a while'), 50);
  const patient = inTurn('login', async () => done.push('in turn'), 60_000);
  await impatient;
  expect(done).toEqual(['after a while']);
  thaw();
  await patient;
  expect(done).toEqual(['after a while', 'in turn']);
});
