/*
 * Keeps each load open until the test ends it by hand, which shows the order in which the queue
 * starts them.
 */
import { preloadQueue } from './preloadQueue';

test('loads four at a time, the higher priorities first, and goes on after a failure', async () => {
  const begun: string[] = [];
  const ends: (() => void)[] = [];
  const preload = preloadQueue((uri) => {
    begun.push(uri);
    return new Promise((resolve, reject) => ends.push(uri === 'h1' ? reject : () => resolve(true)));
  });
  preload('l1', 'low');
  for (const uri of ['m1', 'm2', 'm3']) preload(uri);
  for (const uri of ['h1', 'h2']) preload(uri, 'high');
  // The queue starts in a microtask, so l1 has to wait although it was asked for first.
  await Promise.resolve();
  expect(begun).toEqual(['h1', 'h2', 'm1', 'm2']);
  // Rejects h1, whose place goes to m3.
  ends[0]!();
  await new Promise((resolve) => setTimeout(resolve));
  expect(begun.slice(4)).toEqual(['m3']);
  ends[1]!();
  await new Promise((resolve) => setTimeout(resolve));
  expect(begun.slice(5)).toEqual(['l1']);
});
