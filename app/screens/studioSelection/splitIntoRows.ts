const MOST_ROWS = 3;

/** Equally long rows, in order; only the last may be shorter. */
export function splitIntoRows<Item>(items: readonly Item[]): Item[][] {
  const length = Math.ceil(items.length / MOST_ROWS);
  const rows: Item[][] = [];
  for (let start = 0; start < items.length; start += length) {
    rows.push(items.slice(start, start + length));
  }
  return rows;
}
