/**
 * For answers that may overtake one another. Each call begins a round and gives a test that holds
 * until the next one begins:
 *
 *     const begin = latestOnly();
 *     const isLatest = begin();
 *     const answer = await …;
 *     if (isLatest()) show(answer);
 */
export function latestOnly() {
  let latest = 0;
  return () => {
    latest += 1;
    const own = latest;
    return () => own === latest;
  };
}
