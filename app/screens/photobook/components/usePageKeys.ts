import { useInsertionEffect, useMemo, useRef } from 'react';
import type { PageRecord } from '../../../design/structure/record/DesignStructure';

type Pages = readonly PageRecord[];

interface KeyedPages {
  pages: Pages;
  keys: readonly string[];
}

function getPageKeys(before: KeyedPages, pages: Pages): KeyedPages {
  const known = new Map(before.pages.map(({ uuid }, index) => [uuid, before.keys[index]!]));
  const left = new Set(pages.map(({ uuid }) => uuid));
  const taken = new Set<string>();
  const keys = pages.map(({ uuid }, index) => {
    const old = before.pages[index];
    const wanted = known.get(uuid) ?? (old && !left.has(old.uuid) ? before.keys[index]! : uuid);
    const key = taken.has(wanted) ? `${wanted} ${index}` : wanted;
    taken.add(key);
    return key;
  });
  return { pages, keys };
}

/**
 * A page gets a new id with each layout. Its key stays, so that its pictures stay on the screen while
 * it changes; pages that move take theirs along.
 */
export function usePageKeys(pages: Pages) {
  const drawn = useRef<KeyedPages>({ pages: [], keys: [] });
  const keyed = useMemo(() => getPageKeys(drawn.current, pages), [pages]);
  useInsertionEffect(() => {
    drawn.current = keyed;
  });
  return keyed.keys;
}
