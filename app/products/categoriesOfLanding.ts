import type { AppLanding, CategoryReference, ProductItem } from './AppLanding';

/** The categories that a list of entries and their own entries lead to, in list order. */
export const getCategoryIds = (entries: readonly ProductItem[] | null | undefined): number[] =>
  (entries ?? [])
    .flatMap((entry) => [entry, ...(entry.productItems ?? [])])
    .flatMap(({ reference }) => reference?.categoryId ?? []);

/** Title, filters and order of a category within a landing; the last entry that names it counts. */
export function getCategoryDetails(categoryId: number, landing: AppLanding | null | undefined) {
  let details: CategoryReference | null = null;
  for (const { reference, productItems } of landing?.productItems ?? []) {
    if (reference?.categoryId === categoryId) details = reference;
    for (const item of productItems ?? []) {
      if (item.reference?.categoryId !== categoryId) continue;
      details = item.reference.title ? item.reference : { ...item.reference, title: item.title };
    }
  }
  return details;
}
