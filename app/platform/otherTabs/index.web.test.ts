/** @jest-environment node */
import { atWork, isAnyAtWork } from './index.web';

test('work is seen by all tabs until it ends, also where it fails', async () => {
  let end = () => {};
  const paying = atWork('payment', () => new Promise<void>((resolve) => (end = resolve)));
  const other = atWork('payment', async () => 'nobody waits for another tab');
  expect(await other).toBe('nobody waits for another tab');
  expect([await isAnyAtWork('payment'), await isAnyAtWork('else')]).toEqual([true, false]);
  end();
  await paying;
  const work = jest.fn().mockRejectedValue(new Error('refused'));
  await expect(atWork('payment', work)).rejects.toThrow('refused');
  expect(work).toHaveBeenCalledTimes(1);
  expect(await isAnyAtWork('payment')).toBe(false);
});
