import { CategorySortBy } from '../../products/CategorySortBy';
import type { LinkParams } from './DeepLink';

/** The link says too little for its screen. */
export class IncompleteLink extends Error {}

export const text = (value: unknown) =>
  typeof value === 'string' || typeof value === 'number'
    ? String(value).trim() || undefined
    : undefined;

export function number(value: unknown) {
  const read = Number(text(value) ?? Number.NaN);
  return Number.isFinite(read) ? read : undefined;
}

export const flag = (value: unknown) =>
  value === true || value === 'true' || value === '1' || undefined;

export function needed<Value>(value: Value | undefined) {
  if (value === undefined) throw new IncompleteLink();
  return value;
}

/** Other numbers have a meaning within the app, such as a list without a category. */
export function categoryOf({ categoryId, cid }: LinkParams) {
  const read = number(categoryId) ?? number(cid);
  return read && read > 0 ? read : undefined;
}

export function sortByOf({ sortBy }: LinkParams) {
  const read = number(sortBy);
  return read !== undefined && read in CategorySortBy ? (read as CategorySortBy) : undefined;
}
