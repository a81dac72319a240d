/*
 * Narrows search entries by the values a customer ticked and counts the values still on offer.
 * Filtering and counting share one test, isChosen, which counting calls with its own group left
 * out.
 */
import { type Word, wordOf } from '../catalogue/words.ts';
import type { Entry } from './entries.ts';

interface Facet {
  name: string;
  value: string;
  count: number;
}

export const GROUPS: { id: string; word: Word; of: (entry: Entry) => Word }[] = [
  { id: 'product', word: 'product', of: ({ kind }) => kind },
  { id: 'color', word: 'colour', of: ({ design }) => design.palette.word },
  { id: 'orientation', word: 'orientation', of: ({ design }) => design.product.shape },
  { id: 'style', word: 'styles', of: ({ design }) => design.style },
];

/** What the customer ticked: any value of a group, in all groups. */
export type Chosen = Map<string, string[]>;

/**
 * A group with no ticks, or an empty list of them, lets everything through; so does the group
 * named by except.
 */
const isChosen = (entry: Entry, chosen: Chosen, except?: string) =>
  GROUPS.every(({ id, of }) => {
    const values = id === except ? undefined : chosen.get(id);
    return !values?.length || values.includes(of(entry));
  });

export const filterEntries = (entries: readonly Entry[], chosen: Chosen): Entry[] =>
  entries.filter((entry) => isChosen(entry, chosen));

/** A value counts what it would add: its group's other ticks don't lessen it. */
export const listFacets = (entries: readonly Entry[], chosen: Chosen, locale: string) =>
  GROUPS.map(({ id, word, of }) => {
    // With mugs ticked and nothing else, the product group still counts entries of all kinds,
    // while the colour group counts mugs alone.
    const counts = new Map<Word, number>();
    for (const entry of entries) {
      if (isChosen(entry, chosen, id)) counts.set(of(entry), (counts.get(of(entry)) ?? 0) + 1);
    }
    const facets: Facet[] = [...counts]
      .map(([value, count]) => ({ name: wordOf(value, locale), value, count }))
      .sort((a, b) => b.count - a.count);
    // Groups come in the order of GROUPS, and one without a single counted value is dropped.
    return { id, name: wordOf(word, locale), facets };
  }).filter(({ facets }) => facets.length > 0);
